export type ContentFilterType = 'course' | 'module' | 'content';

/** The course, module or content that a report is narrowed to. */
export interface ContentChoice {
  type: ContentFilterType;
  id: number;
  /** What managers call it: a course's or module's code, a content's external id. */
  code?: string;
  title: string;
}

export interface ContentQuery {
  quizId?: number;
  courseTitle?: string;
  courseId?: string;
  moduleTitle?: string;
  moduleId?: string;
}

/** The reports know courses and modules by title and code, not by id. */
export function contentQuery(choice: ContentChoice | undefined): ContentQuery {
  switch (choice?.type) {
    case 'course':
      return { courseTitle: choice.title, courseId: choice.code };
    case 'module':
      return { moduleTitle: choice.title, moduleId: choice.code };
    case 'content':
      return { quizId: choice.id };
    case undefined:
      return {};
  }
}
