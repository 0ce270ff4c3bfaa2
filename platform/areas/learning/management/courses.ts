/*
 * Lets managers list, create, change and delete courses, set their audience and switch the status
 * of all their modules. Requests are read into a stored course by readCourse and shown again by
 * toCourse, both by way of shared helpers. A course holds no list of its modules: each module
 * names its course, so modulesIn searches for them whenever they are counted, listed, released or
 * published.
 */
import { learningOperations } from '../../../../src/app/api/learning/learning.operations';
import type { LearningCourseDTO } from '../../../../src/app/api/model/learning-course-dto';
import type { LearningTargetsDTO } from '../../../../src/app/api/model/learning-targets-dto';
import { answer } from '../../../core/area';
import type { Call } from '../../../core/call';
import type { Company } from '../../../core/company';
import { refuse } from '../../../core/refusal';
import { managedLearning, searchedLearning } from '../library/records';
import { changeStatus } from '../library/statuses';
import type { Course } from '../model';
import { linkedContents } from '../progress';
import { learningOf } from '../state';
import { listed, suggested } from './lists';
import { readStatus, toModule } from './modules';
import { madeBy, personCard, readBasics, readCode, readTargets, toTargets } from './records';

/**
 * Asks for the right before the lookup, so routes that start here need no check of their own.
 */
const courseOf = (call: Call) => managedLearning(call).courses.get(call.id('courseId')) ?? refuse(404);

const modulesIn = (company: Company, course: Course) =>
  [...learningOf(company).modules.values()].filter(({ courseId }) => courseId === course.id);

function toCourse(company: Company, course: Course): LearningCourseDTO {
  // The audience and creator are taken out of the spread because they go out in another form, as
  // targets and a person card.
  const { audience, creatorId, createdAt: creationDate, ...shown } = course;
  return {
    ...shown,
    creationDate,
    creator: personCard(company, creatorId),
    targets: toTargets(company, audience),
    modulesCount: modulesIn(company, course).length,
  };
}

/**
 * Only an update has an ownId, which goes to readCode together with all courses. A provider that
 * is missing or blank ends in 400.
 */
function readCourse(call: Call, ownId?: number) {
  const { provider, targets } = call.body<LearningCourseDTO>();
  return {
    code: readCode(call, managedLearning(call).courses, ownId),
    ...readBasics(call),
    provider: provider?.trim() || refuse(400),
    audience: readTargets(call.company, targets),
  };
}

export const courseRoutes = answer(learningOperations, {
  getManagementLearningCourseListUsingGET: call => {
    const rows = [...managedLearning(call).courses.values()].map(course => toCourse(call.company, course));
    const columns = {
      CREATION_DATE: (row: LearningCourseDTO) => row.creationDate,
      CODE: (row: LearningCourseDTO) => row.code,
      TITLE: (row: LearningCourseDTO) => row.title,
      MODULES_COUNT: (row: LearningCourseDTO) => row.modulesCount,
      CREATOR: (row: LearningCourseDTO) => row.creator?.screenName,
    };
    // The names on the right are the query's filter keys, so courseId searches the code, not the
    // id. The number of modules can be sorted by but not filtered.
    const { CREATION_DATE: creationDate, CODE: courseId, TITLE: title, CREATOR: creator } = columns;
    return listed(call.query, rows, { creationDate, courseId, title, creator }, columns);
  },
  // Wider than the other routes: the rights to read reports are named here beside manage:apps.
  searchManagementLearningCourseUsingGET: call =>
    suggested(call.query, searchedLearning(call, 'manage:apps').courses.values(), ({ code }) => code).map(
      ({ id, code, title }) => ({ id, code, title }),
    ),
  getManagementLearningCourseDetailUsingGET: call => toCourse(call.company, courseOf(call)),
  createLearningCourseUsingPOST: call => {
    // Everything is read before the course is stored, so a refused field leaves nothing behind.
    const course = { ...readCourse(call), ...madeBy(call) };
    managedLearning(call).courses.set(course.id, course);
  },
  updateLearningCourseUsingPUT: call => {
    const course = courseOf(call);
    // Changes the stored object in place and only after the whole request was read. The id stays,
    // and with it the link from the modules.
    Object.assign(course, readCourse(call, course.id));
  },
  deleteLearningCourseUsingDELETE: call => {
    const course = courseOf(call);
    // The modules outlive their course. Without this they would go on naming an id that no longer
    // exists.
    modulesIn(call.company, course).forEach(module => delete module.courseId);
    managedLearning(call).courses.delete(course.id);
  },
  getManagementLearningModulesByCourseUsingGET: call =>
    modulesIn(call.company, courseOf(call)).map(module => toModule(call.company, module)),
  getManagementLearningCourseTargetsUsingGET: call => toTargets(call.company, courseOf(call).audience),
  updateLearningCourseTargetsUsingPOST: call => {
    courseOf(call).audience = readTargets(call.company, call.body<LearningTargetsDTO>());
  },
  updateLearningCourseAllModuleStatusUsingPOST: call => {
    const modules = modulesIn(call.company, courseOf(call));
    // Read once before the loop, so that a status that is refused changes no module.
    const status = readStatus(call.text('newStatus'));
    // Only ACTIVE touches the contents; any other status leaves them as they are. Drafts,
    // scheduled and cancelled contents are all published, since no step to PLAY is barred. The
    // code that changeStatus returns is dropped, so a content that can't be played keeps its
    // status while its module still becomes active. One that is linked to two of the modules is
    // already PLAY the second time and is skipped.
    for (const module of modules) {
      module.status = status;
      // Publishing takes the contents along, except those in which there is nothing to play yet.
      linkedContents(managedLearning(call), module)
        .filter(content => status === 'ACTIVE' && content.status !== 'PLAY')
        .forEach(content => changeStatus(call, content, 'PLAY'));
    }
  },
});
