import { EnumValue, enumOf } from './enum-of';

/** A highlight, a note or a bookmark in a content. */
export interface LearningContentAnnotationDTO {
  id: number;
  learningContentId: number;
  selectedText: string;
  /** The place in the document, as the content frame writes and reads it. */
  position: string;
  /** The note as HTML; absent in plain highlights and bookmarks. */
  comment?: string;
  highlighted?: boolean;
  bookmark?: boolean;
  modifiedAt?: string;
}

export type AnnotationType = EnumValue<typeof LearningContentAnnotationDTO.AnnotationType>;

export const LearningContentAnnotationDTO = {
  AnnotationType: enumOf('NOTE', 'HIGHLIGHT', 'BOOKMARK'),
};
