/*
 * Reports how far people have come in courses and modules, as pages, detail views and exports.
 * Each figure handler makes a Progress for its request, which fixes the audience and then derives
 * rates from the contents that each learner has completed. Rates stay fractions from 0 to 1 until
 * toPercent converts them for an export. The list helpers filter and sort the finished rows, so a
 * course or module page and its figures rest on the same calculation.
 */
import { reportingOperations } from '../../../src/app/api/reporting/reporting.operations';
import { answer } from '../../core/area';
import type { Call } from '../../core/call';
import { card, teamProfile } from '../../core/profiles';
import { matches } from '../../core/query';
import { refuse } from '../../core/refusal';
import type { Content, Course, Learning, Module, Section } from '../learning/model';
import { linkedContents, requiredContents } from '../learning/progress';
import { learnersOf } from '../learning/reach';
import { learningOf } from '../learning/state';
import { isTeamManager } from './audience';
import { hasCompleted, passes, reportedAmong, shareOf, toPercent } from './completion';
import { startExport } from './jobs';
import { sortedPage } from './sorting';

/**
 * The progress of the people whom one request is about. The rate of a group is the share of its people who
 * have completed everything; that of one person is the share of the things which they have completed.
 */
class Progress {
  readonly learning: Learning;
  /**
   * Narrows the learners of a module to those the request is about. It is made once per request
   * and used for each module.
   */
  private readonly among: (learners: Set<number>) => number[];
  /**
   * Decides how rateOf reads its shares: as one person's progress or as a group's.
   */
  private readonly isAboutOneUser: boolean;

  constructor(private readonly call: Call) {
    this.among = reportedAmong(call);
    this.learning = learningOf(call.company);
    this.isAboutOneUser = call.query.number('userId') !== undefined;
  }

  course(): Course {
    return this.learning.courses.get(this.call.id('courseId')) ?? refuse(404);
  }

  module(): Module {
    return this.learning.modules.get(this.call.id('moduleId')) ?? refuse(404);
  }

  /**
   * Modules hold the link to their course, so this scans them all. A module without a course is
   * never found here.
   */
  modulesIn({ id }: Course): Module[] {
    return [...this.learning.modules.values()].filter(({ courseId }) => courseId === id);
  }

  learners(module: Module): number[] {
    return this.among(learnersOf(this.call.company, this.learning, module));
  }

  /**
   * With shares 1, 1, 0.5 and 0 a group's rate is 2 of 4, so 0.5. It is not the mean, 0.625:
   * partial progress adds nothing to a group.
   */
  rate(contents: Content[], learners: number[]): number {
    return this.rateOf(learners.map(userId => this.shareDone(contents, userId)));
  }

  /**
   * Always measures the whole module: a section or content in the query does not narrow this rate,
   * unlike that of moduleUsers. The course title is left undefined when the module belongs to no
   * known course.
   */
  moduleRow(module: Module) {
    const learners = this.learners(module);
    return {
      moduleId: module.id,
      moduleCode: module.code,
      moduleTitle: module.title,
      courseTitle: this.learning.courses.get(module.courseId ?? -1)?.title,
      enrolledUsers: learners.length,
      completionRate: this.rate(requiredContents(this.learning, module), learners),
    };
  }

  /** A module counts for those who have it, once there is something to do in it. */
  courseFigures(course: Course) {
    // One entry per learner, with one boolean for each module that counts for them. If A has
    // finished both of two modules and B one of them, the lists are [true, true] and [true,
    // false]: the shares are 1 and 0.5, the group's rate 0.5, modulesShared 4 and completedModules
    // 3.
    const results = new Map<number, boolean[]>();
    for (const module of this.modulesIn(course)) {
      // A module that is not active is treated like one without contents. Its learners still get
      // an entry, perhaps an empty one, and so still count as users of the course.
      const contents = module.status === 'ACTIVE' ? requiredContents(this.learning, module) : [];
      for (const userId of this.learners(module)) {
        // A module is done or not done here; three of four contents make it false.
        const result = contents.length ? [this.shareDone(contents, userId) === 1] : [];
        results.set(userId, [...(results.get(userId) ?? []), ...result]);
      }
    }
    const users = [...results].map(([userId, done]) => this.userRow(userId, shareOf(done, Boolean)));
    // Counts pairs of person and module, so a module that ten people have is counted ten times.
    const shared = [...results.values()].flat();
    return {
      users,
      rate: this.rateOf(users.map(({ completionRate }) => completionRate)),
      modulesShared: shared.length,
      completedModules: shared.filter(Boolean).length,
    };
  }

  /** The contents that count in a module or section, as far as the query's section or content takes them in. */
  chosenContents(module: Module, holder: Module | Section = module): Content[] {
    // With sections 1 and 2 and sectionId 2, the holder section 1 yields nothing, section 2 yields
    // its own contents, and the module as holder yields those of section 2. A sectionId that the
    // module lacks yields nothing at all.
    const [sectionId, contentId] = ['sectionId', 'learningContentId'].map(key => this.call.query.number(key));
    const section = module.sections.find(({ id }) => id === sectionId);
    // Sections are compared as objects, so a holder must come from this module's own sections and
    // not be a copy.
    const isLeftOut = sectionId !== undefined && (!section || (holder !== module && holder !== section));
    // Without a contentId each appId is compared with itself, so everything passes.
    return isLeftOut
      ? []
      : requiredContents(this.learning, section ?? holder).filter(
          ({ appId }) => appId === (contentId ?? appId),
        );
  }

  /**
   * The rate of a single content is the share of learners who have completed it, and for one user
   * it is plainly 1 or 0.
   */
  contentRows(contents: Content[], learners: number[]) {
    return contents.map(content => ({
      learningContentId: content.appId,
      learningContentTitle: content.title,
      learningContentExternalId: content.externalId,
      learningContentCompletionRate: this.rate([content], learners),
    }));
  }

  /**
   * Goes through chosenContents, so a section or content in the query changes what counts as each
   * person's progress.
   */
  moduleUsers(module: Module): UserRow[] {
    const contents = this.chosenContents(module);
    return this.learners(module).map(userId => this.userRow(userId, this.shareDone(contents, userId)));
  }

  private userRow(userId: number, completionRate: number) {
    return { userProfile: card(this.call.company.person(userId)), completionRate };
  }

  private shareDone(contents: Content[], userId: number): number {
    return shareOf(contents, content => hasCompleted(this.learning, content, userId));
  }

  /**
   * One user without any share, for instance because the module is not theirs, has rate 0.
   */
  private rateOf(shares: number[]): number {
    return this.isAboutOneUser ? (shares[0] ?? 0) : shareOf(shares, share => share === 1);
  }
}

interface UserRow {
  userProfile: ReturnType<typeof card>;
  completionRate: number;
}

/**
 * The parameter filter names the query field that holds the limits of the rate. The course export
 * needs another name than the default, as its query limits modules and users separately. Sorting
 * happens on the filtered copy, so the caller's array keeps its order.
 */
function usersFound({ query }: Call, users: UserRow[], filter = 'completionRate'): UserRow[] {
  return users
    .filter(row => matches(query.text('userName'), row.userProfile.screenName))
    .filter(row => passes(query, filter, row.completionRate))
    .sort((a, b) => a.userProfile.screenName.localeCompare(b.userProfile.screenName));
}

function usersPage(call: Call, users: UserRow[]): UserRow[] {
  return sortedPage(call.query, usersFound(call, users), {
    USERNAME: row => row.userProfile.screenName,
    USER_PROGRESS: row => row.completionRate,
  });
}

/**
 * The query's moduleId is matched against the module's code, not its numeric id. Code and title
 * are checked first because they need no figures; the course title and the rate can be checked
 * only once moduleRow has built the row.
 */
function modulesPage({ query }: Call, progress: Progress, modules: Module[]) {
  const found = modules
    .filter(
      ({ code, title }) => matches(query.text('moduleId'), code) && matches(query.text('moduleTitle'), title),
    )
    .map(module => progress.moduleRow(module))
    .filter(row => matches(query.text('courseTitle'), row.courseTitle))
    .filter(row => passes(query, 'completionRate', row.completionRate));
  // COMPLETION_RATE and MODULE_PROGRESS are two sort names for the same value.
  return sortedPage(query, found, {
    MODULE_ID: row => row.moduleCode,
    MODULE_TITLE: row => row.moduleTitle,
    COURSE_TITLE: row => row.courseTitle,
    ENROLLED_USERS: row => row.enrolledUsers,
    COMPLETION_RATE: row => row.completionRate,
    MODULE_PROGRESS: row => row.completionRate,
  });
}

/** What a module can be narrowed to, whether it counts or not. */
const partsOf =
  (parts: (learning: Learning, module: Module) => { id: number; title: string }[]) => (call: Call) => {
    isTeamManager(call);
    const learning = learningOf(call.company);
    // An unknown module ends in a 404, while a filter that fits no title just gives an empty list
    // to page.
    const found = parts(learning, learning.modules.get(call.id('moduleId')) ?? refuse(404))
      .filter(({ title }) => matches(call.query.text('filter'), title))
      .map(({ id, title }) => ({ id, title }));
    return call.query.page(found);
  };

/**
 * The lines of modules, contents and users share these four columns, so each must keep to this
 * order. For a user the ID is the username.
 */
const EXPORT_HEADER = ['Type', 'ID', 'Name', 'Completion rate (%)'];
const userLine = ({ userProfile, completionRate }: UserRow) => [
  'User',
  userProfile.username,
  userProfile.screenName,
  toPercent(completionRate),
];

export const learningProgressRoutes = answer(reportingOperations, {
  getLearningProgressCoursesUsingGET: call => {
    const { query } = call;
    const progress = new Progress(call);
    // Here too the query's courseId is text to match against the course code, whereas the detail
    // handlers look a course up by its numeric id.
    const found = [...progress.learning.courses.values()]
      .filter(
        ({ code, title }) =>
          matches(query.text('courseId'), code) && matches(query.text('courseTitle'), title),
      )
      .map(course => {
        const { users, rate } = progress.courseFigures(course);
        // numberOfModules counts each module of the course, also those that are inactive or empty
        // and therefore have no part in the rate. enrolledUsers are the distinct people of the
        // audience who have at least one of the modules.
        return {
          courseId: course.id,
          courseCode: course.code,
          courseTitle: course.title,
          numberOfModules: progress.modulesIn(course).length,
          enrolledUsers: users.length,
          completionRate: rate,
        };
      })
      .filter(row => passes(query, 'completionRate', row.completionRate));
    return sortedPage(query, found, {
      COURSE_ID: row => row.courseCode,
      COURSE_TITLE: row => row.courseTitle,
      NUMBER_OF_MODULES: row => row.numberOfModules,
      ENROLLED_USERS: row => row.enrolledUsers,
      COMPLETION_RATE: row => row.completionRate,
    });
  },

  getLearningProgressCourseDetailsUsingGET: call => {
    const progress = new Progress(call);
    const course = progress.course();
    const { rate, modulesShared, completedModules } = progress.courseFigures(course);
    return { courseTitle: course.title, courseCompletionRate: rate, modulesShared, completedModules };
  },

  getModulesLearningProgressByCourseUsingGET: call => {
    const progress = new Progress(call);
    return modulesPage(call, progress, progress.modulesIn(progress.course()));
  },

  getUsersLearningProgressByCourseUsingGET: call => {
    const progress = new Progress(call);
    return usersPage(call, progress.courseFigures(progress.course()).users);
  },

  exportCourseCompletionRateReportUsingGET: call => {
    const progress = new Progress(call);
    const course = progress.course();
    // Modules and users are limited by different query fields, so a module missing from the export
    // still counts in the figures of its learners.
    const modules = progress
      .modulesIn(course)
      .map(module => progress.moduleRow(module))
      .filter(row => passes(call.query, 'moduleCompletionRate', row.completionRate));
    return startExport(
      call,
      { messageType: 'COURSE_COMPLETION_RATE_REPORT_EXPORT_FINISHED', courseId: course.id },
      [
        EXPORT_HEADER,
        ...modules.map(row => ['Module', row.moduleCode, row.moduleTitle, toPercent(row.completionRate)]),
        ...usersFound(call, progress.courseFigures(course).users, 'userCompletionRate').map(userLine),
      ],
    );
  },

  getLearningProgressModulesUsingGET: call => {
    const progress = new Progress(call);
    return modulesPage(call, progress, [...progress.learning.modules.values()]);
  },

  getLearningProgressModuleDetailsUsingGET: call => {
    const { company, query } = call;
    const progress = new Progress(call);
    const module = progress.module();
    const learners = progress.learners(module);
    const required = requiredContents(progress.learning, module);
    const teamId = query.number('teamId');
    // Contents are grouped by section unless the module has none or the query asks for a single
    // content; then they come as one flat list and learningSectionProgress is empty.
    const isBySection = module.sections.length > 0 && query.number('learningContentId') === undefined;
    // Drops sections with nothing to show, which includes those that the query's sectionId rules
    // out.
    const sections = (isBySection ? module.sections : [])
      .map(section => ({ section, contents: progress.chosenContents(module, section) }))
      .filter(({ contents }) => contents.length);
    // The module's own rate covers all its required contents, whatever section or content was
    // chosen. The flag compares counts: 4 required out of 5 linked contents makes it true.
    return {
      moduleTitle: module.title,
      moduleCompletionRate: progress.rate(required, learners),
      containsBonusOrUnpublishedLearningContent:
        required.length < linkedContents(progress.learning, module).length,
      teamProfile: teamId === undefined ? null : teamProfile(company, company.team(teamId)),
      learningSectionProgress: sections.map(({ section, contents }) => ({
        sectionId: section.id,
        sectionTitle: section.title,
        sectionCompletionRate: progress.rate(contents, learners),
        learningContentProgress: progress.contentRows(contents, learners),
      })),
      learningContentProgress: isBySection
        ? undefined
        : progress.contentRows(progress.chosenContents(module), learners),
    };
  },

  getLearningProgressModuleDetailsForUsersUsingGET: call => {
    const progress = new Progress(call);
    // Filtering and sorting run while the rows still carry completionRate; the field gets its
    // other name only on the finished page.
    return usersPage(call, progress.moduleUsers(progress.module())).map(
      ({ userProfile, completionRate }) => ({
        userProfile,
        learningModuleProgress: completionRate,
      }),
    );
  },

  getSectionsByModuleForLearningProgressUsingGET: partsOf((_, module) => module.sections),

  getLearningContentByModuleUsingGET: partsOf((learning, module) =>
    linkedContents(learning, module).map(({ appId, title }) => ({ id: appId, title })),
  ),

  // Both the content lines and the user lines go through chosenContents, so narrowing the query to
  // a section narrows both parts of the export alike.
  exportModuleCompletionRateReportUsingGET: call => {
    const progress = new Progress(call);
    const module = progress.module();
    const learners = progress.learners(module);
    return startExport(
      call,
      { messageType: 'MODULE_COMPLETION_RATE_REPORT_EXPORT_FINISHED', moduleId: module.id },
      [
        EXPORT_HEADER,
        ...progress
          .chosenContents(module)
          .map(one => ['Content', one.externalId, one.title, toPercent(progress.rate([one], learners))]),
        ...usersFound(call, progress.moduleUsers(module)).map(userLine),
      ],
    );
  },
});
