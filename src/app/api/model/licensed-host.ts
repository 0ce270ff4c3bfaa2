import { MediaDTO } from './media-dto';

/** A user with a seat of the partner chat product. */
export interface LicensedHost {
  id: number;
  screenName: string;
  firstName?: string;
  lastName?: string;
  /** The job title. */
  title?: string;
  avatar?: MediaDTO;
}
