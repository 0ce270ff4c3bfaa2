/** A stored file. Requests name it by its `mediaUUID` alone. */
export interface MediaDTO {
  mediaUUID: string;
  url?: string;
  tiny?: string;
  normal?: string;
  large?: string;
  thumbnail?: string;
  aspectThumbnail?: string;
  name?: string;
  mime?: string;
  /** In bytes. */
  size?: number;
  timestamp?: string;
}
