import { StreamCategoryDTO } from '@app/api/model/stream-category-dto';

/** The category directly above, as the tree would hold it. */
export function parentOf({ parentId, parents = [] }: StreamCategoryDTO): StreamCategoryDTO | undefined {
  const parent = parents.find(({ id }) => id === parentId);
  return parent && { categoryId: parent.id, title: parent.title, childCategories: [] };
}

/** The ids of a category and of all below it. */
export function branchOf(
  tree: readonly StreamCategoryDTO[],
  id: number | undefined,
  isInside = false,
): number[] {
  return tree.flatMap(({ categoryId, childCategories = [] }) =>
    isInside || categoryId === id
      ? [categoryId, ...branchOf(childCategories, id, true)]
      : branchOf(childCategories, id),
  );
}
