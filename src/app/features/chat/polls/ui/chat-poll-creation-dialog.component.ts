/*
 * A dialog with a form for a question, its answers and files. Creating runs in a fixed order:
 * upload the files, create the poll with the resulting media, announce its id over the socket,
 * close. A failure in the uploads or the creation leaves the dialog open with everything typed,
 * ready for another attempt. While saving, a flag blocks a second start.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  inject,
  signal,
  viewChildren,
} from '@angular/core';
import { FormArray, FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatButton, MatIconButton } from '@angular/material/button';
import { MatDialogActions, MatDialogClose, MatDialogContent } from '@angular/material/dialog';
import { MatFormFieldModule } from '@angular/material/form-field';
import { MatInput } from '@angular/material/input';
import { ChatApiService } from '@app/api/chat/chat-api.service';
import { ChatSocketService } from '@app/core/chat/chat-socket.service';
import { BaseDialog, DialogConfig } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { AttachmentItem } from '@app/shared/files/upload-attachment/attachment-item';
import { UploadAttachmentComponent } from '@app/shared/files/upload-attachment/upload-attachment.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { FieldNotesComponent } from '@app/shared/forms/field/field-notes.component';
import { formControl } from '@app/shared/forms/field/form-control';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { defaultIfEmpty, forkJoin, map, switchMap } from 'rxjs';
import { CHAT_FILE_TYPES } from '../../composer/data/message-form';

/**
 * Lengths are in characters; "answers" is the highest number of answers.
 */
const LIMITS = { question: 180, answer: 60, answers: 4 };

/**
 * Validators.required accepts a lone space, so the pattern asks for at least one character that
 * isn't white space, anywhere in the text.
 */
const textControl = (maxLength: number) =>
  formControl('', Validators.required, Validators.pattern(/\S/), Validators.maxLength(maxLength));

/** Makes a poll and announces it in the channel whose id it is given. */
@Component({
  selector: 'trelva-chat-poll-creation-dialog',
  imports: [
    DialogTitleComponent,
    FieldNotesComponent,
    FormSimpleInputComponent,
    LoadingSpinnerComponent,
    MatButton,
    MatDialogActions,
    MatDialogClose,
    MatDialogContent,
    MatFormFieldModule,
    MatIconButton,
    MatInput,
    ReactiveFormsModule,
    SvgIconComponent,
    TranslatePipe,
    UploadAttachmentComponent,
  ],
  templateUrl: './chat-poll-creation-dialog.component.html',
  styleUrl: './chat-poll-creation-dialog.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatPollCreationDialogComponent extends BaseDialog<number> {
  /**
   * With disableClose, neither Escape nor a click outside discards what was typed.
   */
  static override readonly config: DialogConfig = {
    size: 'medium',
    disableClose: true,
    closeOnNavigation: false,
  };

  private readonly chatApi = inject(ChatApiService);
  private readonly socket = inject(ChatSocketService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly injector = inject(Injector);

  private readonly answerFields = viewChildren<ElementRef<HTMLInputElement>>('answerField');

  protected readonly limits = LIMITS;
  protected readonly acceptFileTypes = CHAT_FILE_TYPES;
  /**
   * Starts with a single answer. The others are pushed and removed by the methods below, and every
   * one must be valid for the form to be.
   */
  protected readonly form = new FormGroup({
    files: formControl<AttachmentItem[]>([]),
    question: textControl(LIMITS.question),
    answers: new FormArray([textControl(LIMITS.answer)]),
  });
  protected readonly state = controlSignal(
    () => this.form,
    form => ({ isValid: form.valid }),
  );
  /**
   * Shows an error only after the user has changed the field. Merely passing through an empty one
   * leaves it unmarked.
   */
  protected readonly onceChanged = {
    isErrorState: (control: FormControl) => control.dirty && control.invalid,
  };
  /**
   * Reset on failure only, since success closes the dialog.
   */
  protected readonly isSaving = signal(false);

  constructor() {
    super();
    // A failure would lose the poll.
    this.closeOnBackUnless(this.isSaving);
  }

  /**
   * The new field is empty and therefore makes the form invalid until it is filled in or removed.
   */
  protected addAnswer(): void {
    const { answers } = this.form.controls;
    answers.push(textControl(LIMITS.answer));
    // After a push to two answers this focuses index 1, the new one.
    this.focusAnswer(answers.length - 1);
  }

  /**
   * Moves the focus to the answer before the removed one, as the focused element disappears:
   * removing index 2 focuses index 1.
   */
  protected removeAnswer(index: number): void {
    this.form.controls.answers.removeAt(index);
    this.focusAnswer(index - 1);
  }

  protected create(): void {
    if (this.form.invalid || this.isSaving()) {
      return;
    }
    const channelId = this.data;
    const { files, question, answers: options } = this.form.getRawValue();
    this.isSaving.set(true);
    // forkJoin returns the media in the order of the files, whichever upload ends first, and fails
    // as soon as one does. A retry uploads all files again. Without files it completes without a
    // value, and only the empty default lets the creation below run.
    forkJoin(files.map(file => this.chatApi.uploadMediaToChannelUsingPOST(channelId, file as File)))
      .pipe(
        defaultIfEmpty([]),
        switchMap(attachedMedia =>
          this.chatApi.createEmbeddedGameFromChannelUsingPOST(channelId, {
            attachedMedia,
            item: { itemType: 'EMB_ITEM_4OPT', question, options },
          }),
        ),
        map(poll => poll.appId),
      )
      .subscribe({
        next: appId => {
          // Comes after the creation because the announcement needs the id that the server gave
          // the poll.
          this.socket.sendAttachtedApp(channelId, appId);
          this.close();
        },
        error: (failure: unknown) => {
          this.isSaving.set(false);
          this.notices.failure(failure);
        },
      });
  }

  private focusAnswer(index: number): void {
    // An added field isn't in the DOM until the next render. The injector is passed because this
    // runs from event handlers, outside an injection context. An index without a field is ignored.
    afterNextRender(() => this.answerFields()[index]?.nativeElement.focus(), { injector: this.injector });
  }
}
