import type { ItemPublicDTO } from '../../../../src/app/api/model/item-public-dto';
import type { ControlActions } from '../../../core/area';
import { refuse } from '../../../core/refusal';
import { learningOf } from '../state';

export const contentControl: ControlActions = {
  /** Makes a content a draft with so many levels of so many questions: "Question 2.1" is the first of level 2. */
  levels: (company, { appId, levels, items }: { appId: number; levels: number; items: number }) => {
    const content = learningOf(company).contents.get(appId) ?? refuse(404);
    content.status = 'DRAFT';
    content.levels = Array.from({ length: levels }, (_, place) => {
      const [lotId, number] = [company.newId(), place + 1];
      const itemList = Array.from({ length: items }, (_, sequence): ItemPublicDTO => ({
        ...{ itemId: company.newId(), gameId: appId, lotId, sequence, itemType: 'ITEM_4OPT' },
        ...{ question: `Question ${number}.${sequence + 1}`, options: ['Right', 'Wrong'], caPos: 0 },
        ...{ points: 10, bonus: 0, duration: 30 },
      }));
      return { lotId, gameId: appId, title: `Level ${number}`, sequence: number, itemList };
    });
    return {};
  },
  /** Puts the content of this title into a module without sections. */
  link: (company, { title, moduleId }: { title: string; moduleId: number }) => {
    const { contents, modules } = learningOf(company);
    const { appId } = [...contents.values()].find(content => content.title === title) ?? refuse(404);
    (modules.get(moduleId) ?? refuse(404)).contentIds.push(appId);
    return { appId };
  },
};
