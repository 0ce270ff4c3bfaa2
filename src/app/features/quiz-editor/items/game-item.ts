import { HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler, inject, signal } from '@angular/core';
import { PendingWork } from '@app/core/events/pending-work';
import { TextKey } from '@app/core/language/text-key';
import { inSteps } from '@app/core/util/in-steps';
import { DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { FileService } from '@app/shared/files/file/file.service';
import { DirtyModalWarning } from './dirty-modal-warning';
import { MediaService } from '../media/media.service';
import { NewItem, GameRest } from '@app/core/rest/game-rest';
import { firstValueFrom } from 'rxjs';

export interface GameItemData {
  item: NewItem;
  /** Answers the id of the item's level, which is created if the server doesn't have it yet. */
  saveLot: (left: AbortSignal) => Promise<number>;
  /** `opened` is the item as the dialog showed it first. */
  saveItem: (item: NewItem, opened: NewItem, left: AbortSignal) => Promise<void>;
  whyNotSaved: (failure: unknown, otherwise: TextKey) => Promise<TextKey>;
}

export const PICTURE_TYPES = 'image/png, image/jpeg, image/webp, image/gif';
export const PICTURE_ENDINGS = '.png, .jpg, .jpeg, .webp, .gif';
export const VIDEO_TYPES = 'video/webm, .webm, video/mp4, video/quicktime';

/** What the dialogs of a question and of a page with a medium share: taking a file, and saving. */
export abstract class GameItem extends DirtyModalWarning<GameItemData> {
  static override readonly config: DialogConfig = {
    ...DirtyModalWarning.config,
    size: 'medium',
    panelClass: 'dialog-wide',
  };

  private readonly media = inject(MediaService);
  private readonly files = inject(FileService);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly work = inject(PendingWork);
  protected readonly rest = inject(GameRest);

  /** The endings of the files that the item takes. */
  protected abstract readonly allowed: string;

  protected readonly loading = signal(false);
  protected readonly uploadFailedMessage = signal<TextKey | null>(null);
  /** The last file was refused. */
  protected readonly incorrectMedia = signal(false);
  /** Chosen and not yet uploaded. */
  protected readonly mediaTemp = signal<File | undefined>(undefined);

  /** The fields of the item as the dialog showed them first. */
  protected abstract readonly opened: Partial<NewItem>;

  /** Uploads what the item needs, and answers the fields that the user has edited. */
  protected abstract prepare(): Promise<Partial<NewItem>>;

  protected setMedia(file: File): void {
    const isAccepted =
      !!this.media.validateBySize(file) && this.files.isFileTypeValid(false, file, this.allowed);
    this.uploadFailedMessage.set(null);
    this.incorrectMedia.set(!isAccepted);
    if (isAccepted) {
      this.mediaTemp.set(file);
    }
  }

  protected async saveItem(): Promise<void> {
    if (this.loading()) {
      return;
    }
    this.loading.set(true);
    // Whoever has only chosen a file would leave without hearing that it wasn't saved.
    this.form.markAsDirty();
    this.uploadFailedMessage.set(null);
    let failure: TextKey = 'server_error';
    const save = async (left: AbortSignal) => {
      const lotId = await this.data.saveLot(left);
      failure = 'item_4opt_media_upload_error';
      const edited = await this.prepare();
      failure = 'item_4opt_general_upload_error';
      const item = { ...this.data.item, lotId };
      await this.data.saveItem({ ...item, ...edited }, { ...item, ...this.opened }, left);
      this.form.markAsPristine();
    };
    try {
      await firstValueFrom(this.work.track('save', inSteps(save)), { defaultValue: undefined });
      // It stays locked while it fades.
      this.close('close');
    } catch (error) {
      this.uploadFailedMessage.set(await this.data.whyNotSaved(error, failure));
      this.loading.set(false);
      if (!(error instanceof HttpErrorResponse)) {
        this.errorHandler.handleError(error);
      }
    }
  }
}
