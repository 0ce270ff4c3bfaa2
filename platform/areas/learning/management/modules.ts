/*
 * Serves the management of learning modules, from listing and creating them to deleting them and
 * switching their status in bulk. Input for a new or changed module passes through `readModule`,
 * and `toModule` builds the answers from the stored module, its course and the people it names.
 * The handlers change the stored objects in the company's maps in place. Bodies are therefore read
 * and checked before anything is assigned, so that a refusal leaves the records as they were.
 */
import { learningOperations } from '../../../../src/app/api/learning/learning.operations';
import type { LearningModuleBatchUpdateDTO } from '../../../../src/app/api/model/learning-module-batch-update-dto';
import type { LearningModuleDTO, ModuleStatus } from '../../../../src/app/api/model/learning-module-dto';
import type { LearningTargetsDTO } from '../../../../src/app/api/model/learning-targets-dto';
import { answer } from '../../../core/area';
import type { Call } from '../../../core/call';
import type { Company } from '../../../core/company';
import { refuse } from '../../../core/refusal';
import { managedLearning } from '../library/records';
import type { Module } from '../model';
import { linkedContents } from '../progress';
import { learningOf } from '../state';
import { listed } from './lists';
import { releaseLocks } from './locks';
import { madeBy, moduleOf, personCard, readBasics, readCode, readTargets, toTargets } from './records';

export const readStatus = (status?: string): ModuleStatus =>
  status === 'ACTIVE' || status === 'INACTIVE' ? status : refuse(400);

export function toModule(
  company: Company,
  module: Module,
): LearningModuleDTO & { targets: LearningTargetsDTO } {
  const { id, code, title, description, logo, status, createdAt: creationDate } = module;
  // A module without a course looks up 0, which relies on no course having that id. Without a
  // course, `courseDTO` stays undefined and the targets hold just the module's own entries.
  const course = learningOf(company).courses.get(module.courseId ?? 0);
  return {
    ...{ id, code, title, description, logo, status, creationDate },
    courseDTO: course && { id: course.id, code: course.code, title: course.title },
    trainer: personCard(company, module.trainerId),
    creator: personCard(company, module.creatorId),
    targets: toTargets(company, module.audience, course?.audience),
  };
}

/** What isn't sent is cleared. */
function readModule(call: Call, stored?: Module) {
  // Passing the stored id lets a module keep its own code on an update. Targets that aren't sent
  // give an audience of nobody.
  const { courses, modules } = managedLearning(call);
  const { courseDTO, trainer, targets } = call.body<LearningModuleDTO>();
  return {
    code: readCode(call, modules, stored?.id),
    ...readBasics(call),
    courseId: courseDTO && (courses.get(courseDTO.id) ?? refuse(400)).id,
    trainerId: trainer && call.company.person(trainer.userId).userId,
    audience: readTargets(call.company, targets, stored?.audience),
  };
}

export const moduleRoutes = answer(learningOperations, {
  getManagementLearningModuleListUsingGET: call => {
    const status = call.query.text('status');
    // The status is compared as it was sent, so an unknown one gives an empty list and not a
    // refusal. Rows are converted before they are filtered and sorted, because the course's title
    // and the creator's name aren't on the stored module.
    const rows = [...managedLearning(call).modules.values()]
      .filter(module => !status || module.status === status)
      .map(module => toModule(call.company, module));
    const columns = {
      CREATION_DATE: (row: LearningModuleDTO) => row.creationDate,
      CODE: (row: LearningModuleDTO) => row.code,
      MODULE_TITLE: (row: LearningModuleDTO) => row.title,
      COURSE_TITLE: (row: LearningModuleDTO) => row.courseDTO?.title,
      CREATOR: (row: LearningModuleDTO) => row.creator?.screenName,
    };
    const filters = {
      creationDate: columns.CREATION_DATE,
      moduleId: columns.CODE,
      moduleTitle: columns.MODULE_TITLE,
      courseTitle: columns.COURSE_TITLE,
      creator: columns.CREATOR,
    };
    return listed<LearningModuleDTO>(call.query, rows, filters, columns);
  },
  getManagementLearningModuleDetailUsingGET: call => toModule(call.company, moduleOf(call)),
  createLearningModuleUsingPOST: call => {
    // A new module starts inactive, whatever status the body has, since `readModule` doesn't pass
    // one on.
    const module: Module = {
      ...readModule(call),
      ...madeBy(call),
      status: 'INACTIVE',
      sections: [],
      contentIds: [],
    };
    managedLearning(call).modules.set(module.id, module);
  },
  updateLearningModuleUsingPUT: call => {
    const module = moduleOf(call);
    // `Object.assign` copies undefined values too, which is how a field that wasn't sent gets
    // cleared. The id, author, status, sections and content ids aren't among the keys and stay.
    Object.assign(module, readModule(call, module));
  },
  deleteLearningModuleUsingDELETE: call => {
    const [learning, module] = [managedLearning(call), moduleOf(call)];
    // Has to come before the delete: afterwards the module's contents could no longer be told for
    // `releaseLocks`.
    const contents = linkedContents(learning, module);
    learning.modules.delete(module.id);
    learning.events.forEach(({ id, moduleId }) => moduleId === module.id && learning.events.delete(id));
    releaseLocks(learning, contents);
  },
  getManagementLearningModuleTargetsUsingGET: call => toModule(call.company, moduleOf(call)).targets,
  updateLearningModuleTargetsUsingPOST: call => {
    const module = moduleOf(call);
    module.audience = readTargets(call.company, call.body<LearningTargetsDTO>(), module.audience);
  },
  changeLearningModuleStatusUsingPUT: call => {
    const module = moduleOf(call);
    module.status = readStatus(call.body<LearningModuleDTO>().status);
    return toModule(call.company, module);
  },
  batchUpdateModulesStatusUsingPOST: call => {
    const { modules } = managedLearning(call);
    const { moduleIds = [], status } = call.body<LearningModuleBatchUpdateDTO>();
    // `map` finishes before `forEach` starts, so one unknown id refuses the whole batch before any
    // status has changed. A bad status is refused at the first module, also before a change.
    moduleIds
      .map(id => modules.get(id) ?? refuse(404))
      .forEach(module => (module.status = readStatus(status)));
  },
});
