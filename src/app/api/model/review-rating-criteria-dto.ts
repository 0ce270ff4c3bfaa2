import { EnumValue } from './enum-of';
import { UserProfileDTO } from './user-profile-dto';

/** What a coaching video is rated by. */
export interface ReviewRatingCriteriaDTO {
  id: number;
  titleTranslations: Translations;
  descriptionTranslations: Translations;
  /** In the reader's language. */
  title?: string;
  description?: string;
  sortIndex?: number;
}

type Translations = Partial<Record<EnumValue<typeof UserProfileDTO.LanguagesEnum>, string>>;
