import { FormControl, FormGroup } from '@angular/forms';
import { MediaDTO } from '@app/api/model/media-dto';

/** Whose picture it is: the author's, the company's, one still to be uploaded, or another stored one. */
export type PostLogoType = 'PROFILE' | 'COMPANY' | 'UPLOAD' | 'OTHERS';

/** The picture beside a post. Without any, all fields are empty. */
export interface PostLogo {
  /** Empty for a picture that the server doesn't have yet. */
  uuid: string | null;
  url: string | null;
  type: PostLogoType | null;
  /** Waits for its upload. */
  imageFile: File | null;
}

export type PostLogoForm = FormGroup<{ [Field in keyof PostLogo]: FormControl<PostLogo[Field]> }>;

export const NO_LOGO: PostLogo = { uuid: null, url: null, type: null, imageFile: null };

export function postLogoForm(): PostLogoForm {
  return new FormGroup({
    uuid: new FormControl<string | null>(null),
    url: new FormControl<string | null>(null),
    type: new FormControl<PostLogoType | null>(null),
    imageFile: new FormControl<File | null>(null),
  });
}

export function toPostLogo({ mediaUUID, tiny, url }: MediaDTO, type: PostLogoType): PostLogo {
  return { uuid: mediaUUID, url: tiny ?? url ?? null, type, imageFile: null };
}

export function getPostLogoType(
  imageId: string,
  companyLogoId: string | undefined,
  profileImageId: string | undefined,
): PostLogoType {
  return imageId === companyLogoId ? 'COMPANY' : imageId === profileImageId ? 'PROFILE' : 'OTHERS';
}
