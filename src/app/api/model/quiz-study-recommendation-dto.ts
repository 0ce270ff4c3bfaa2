/** What a content recommends to study; no page writes or reads its fields. */
export type QuizStudyRecommendationDTO = Record<string, unknown>;
