import { MediaDTO } from './media-dto';

export interface StreamCategoryDTO {
  /** -1 stands for the streams of all categories. */
  categoryId: number;
  title: string;
  logo?: MediaDTO;
  parentId?: number | null;
  /** All categories above it. */
  parents?: { id: number; title: string }[];
  /** Only in the tree. */
  childCategories?: StreamCategoryDTO[];
  hasChildCategories?: boolean;
  containsStreams?: boolean;
  /** Only sent. */
  parentCategory?: StreamCategoryDTO | null;
}
