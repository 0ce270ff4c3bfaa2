import { MediaDTO } from './media-dto';

/** An external link that the company offers. */
export interface WeblinkDTO {
  id: number;
  url: string;
  linkText?: string;
  description?: string;
  logo?: MediaDTO;
}
