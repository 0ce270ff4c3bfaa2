/*
 * Leads a voice message from the press of the button to a file. startRecording waits for the
 * microphone and gives the recording to prepareRecord, which starts the clock and the listeners
 * that can end it. Sending and cancelling both fetch it through takeRecording, so only one of them
 * gets it. Two waits can outlast the user's interest, the one for the microphone and the one for
 * the file; each remembers the turn it began in and compares it when it is over.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  OnDestroy,
  afterRenderEffect,
  booleanAttribute,
  computed,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { isInMobileShell } from '@app/core/mobile/platform';
import { selectEnterpriseName } from '@app/core/store';
import { secondsToTimeParts } from '@app/core/util/time-parts';
import { AcknowledgementDialogComponent } from '@app/shared/dialogs/acknowledgement-dialog.component';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import type { IconName } from '@app/shared/media/svg-icon/icon-set';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Observable, Subject, Subscription, finalize, switchMap, timer } from 'rxjs';
import { TextKey, UiText } from '@app/core/language/text-key';
import { LiveWaveformComponent } from './live-waveform.component';
import { Recording, injectMicrophone } from './microphone';

export type VoiceRecordingEvent = 'START' | 'CANCEL' | 'SEND';

/** A browser that hasn't answered after this many milliseconds is asking the user. */
const ASKING_AFTER = 1000;

/**
 * The microphone button, and the panel of a running recording. Its host holds `isRecording`, and sets it by
 * the events. "SEND" comes before the file; when no file can be made, "CANCEL" comes in its place.
 */
@Component({
  selector: 'trelva-voice-message-recorder',
  imports: [LiveWaveformComponent, LoadingSpinnerComponent, MatIconButton, SvgIconComponent, TranslatePipe],
  templateUrl: './voice-message-recorder.component.html',
  styleUrls: ['./voice-message-recorder.component.scss', '../send-button.scss'],
  host: {
    '[class.recording]': 'isRecording()',
    '(click)': '$event.stopPropagation()',
    '(keydown.escape)': 'cancelRecording()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VoiceMessageRecorderComponent implements OnDestroy {
  private readonly microphone = injectMicrophone();
  private readonly dialogs = inject(DialogService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly translate = inject(TranslateService);
  private readonly companyName = inject(Store).selectSignal(selectEnterpriseName);

  readonly isRecording = input(false, { transform: booleanAttribute });
  /** The host is working on the recording, or has failed to. */
  readonly isLoading = input(false, { transform: booleanAttribute });
  readonly isRetry = input(false, { transform: booleanAttribute });
  readonly isDisableRecording = input(false, { transform: booleanAttribute });
  readonly waveColor = input<string | null>();
  /** Seconds after which the recording sends itself. */
  readonly maxRecordingDuration = input<number | null>();
  readonly sendRecordingIcon = input<IconName>('send-medium');

  readonly voiceFileReady = output<File>();
  readonly recordingVoiceMessage = output<VoiceRecordingEvent>();
  readonly retry = output();

  private readonly sendButton = viewChild('sendButton', { read: ElementRef<HTMLElement> });
  /**
   * Set from prepareRecord to takeRecording. It is the component's own state, apart from the
   * isRecording that the host passes in.
   */
  private readonly recording = signal<Recording | undefined>(undefined);
  private readonly seconds = signal(0);
  protected readonly isRunning = computed(() => !!this.recording());
  protected readonly hasWaveform = !isInMobileShell();
  protected readonly time = computed(() => {
    const { minutes, seconds } = secondsToTimeParts(this.seconds());
    return `${minutes}:${seconds}`;
  });
  /**
   * Blocks a second press while the microphone is awaited. Closing the explanation lifts the
   * block, though the first request is still open.
   */
  private isStarting = false;
  /** The file of a sent recording is being made. */
  private isFinishing = false;
  /** Counts starts and cancellations, so that what arrives late knows that it is. */
  private turn = 0;
  private question?: Subscription;
  /**
   * Undoes what prepareRecord set up. It may run repeatedly, as clearing a cleared interval or
   * removing a removed listener does nothing.
   */
  private stopWatching?: () => void;

  constructor() {
    // The button that had the focus is gone.
    afterRenderEffect(() => this.sendButton()?.nativeElement.focus());
  }

  ngOnDestroy(): void {
    // Asked before cancelRecording, which clears the flag and makes the unfinished file count as
    // outdated.
    if (this.isFinishing) {
      this.notices.error('voice_recording_failed');
    }
    this.cancelRecording();
  }

  cancelRecording(): void {
    // Outdates a start or a file that is still awaited. Whatever arrives for it is then discarded
    // without a further event.
    this.turn++;
    this.isStarting = false;
    this.isFinishing = false;
    this.question?.unsubscribe();
    this.takeRecording()?.discard();
    // Told even when nothing was being recorded, for instance on Escape while the browser is still
    // asking.
    this.recordingVoiceMessage.emit('CANCEL');
  }

  protected async startRecording(): Promise<void> {
    if (this.isStarting || this.isFinishing) {
      return;
    }
    this.isStarting = true;
    const turn = ++this.turn;
    // If the user closes the explanation and presses again, the first start holds turn 1 and the
    // second turn 2. A microphone that arrives for turn 1 is then discarded.
    const isWanted = () => turn === this.turn;
    // The microphone would record them, too.
    document.querySelectorAll<HTMLMediaElement>('audio, video').forEach(sound => sound.pause());
    // Kept in a constant as well, since a later start replaces the field, and the finally block
    // must withdraw only its own explanation.
    const question = (this.question = this.explainQuestionOfBrowser());
    try {
      const recording = await this.microphone(isWanted);
      if (recording && isWanted()) {
        this.prepareRecord(recording);
        this.recordingVoiceMessage.emit('START');
      } else {
        // An unwanted recording has to be discarded here, as no one else holds it and its
        // microphone would stay open.
        recording?.discard();
      }
    } catch {
      // The refusal of an outdated request is not worth a dialog.
      if (isWanted()) {
        void this.tell(
          'voice_messages_microphone_not_found_title',
          'voice_messages_microphone_not_found_msg',
        );
      }
    } finally {
      question?.unsubscribe();
      // The current start clears the flag. An outdated one leaves it as it is, because by now it
      // may belong to a newer start.
      this.isStarting &&= !isWanted();
    }
  }

  protected async sendRecording(): Promise<void> {
    // Taking it first makes a second call harmless: if the button and the time limit both send,
    // the later one finds nothing.
    const recording = this.takeRecording();
    if (!recording) {
      return;
    }
    // Sending doesn't raise the turn, so only a cancellation or the end of the component can
    // outdate the file.
    const { turn } = this;
    this.isFinishing = true;
    this.recordingVoiceMessage.emit('SEND');
    // A failure becomes undefined and ends in the same branch as a recording that yields no file.
    const file = await recording.finish().catch(() => undefined);
    if (turn !== this.turn) {
      // cancelRecording has already reset isFinishing and told the host.
      return;
    }
    this.isFinishing = false;
    if (file) {
      this.voiceFileReady.emit(file);
    } else {
      this.notices.error('voice_recording_failed');
      this.recordingVoiceMessage.emit('CANCEL');
    }
  }

  private prepareRecord(recording: Recording): void {
    this.recording.set(recording);
    this.seconds.set(0);
    const clock = setInterval(() => this.countSecond(), 1000);
    const cancel = () => this.cancelRecording();
    // The event comes on leaving the tab, too. Only the return cancels, so a hidden page goes on
    // recording.
    const cancelOnReturn = () => document.visibilityState === 'visible' && cancel();
    // Clicks within the component don't get this far, because its host stops them.
    document.addEventListener('click', cancel);
    document.addEventListener('visibilitychange', cancelOnReturn);
    this.stopWatching = () => {
      clearInterval(clock);
      document.removeEventListener('click', cancel);
      document.removeEventListener('visibilitychange', cancelOnReturn);
    };
  }

  private countSecond(): void {
    this.seconds.update(seconds => seconds + 1);
    // A limit of null, undefined or 0 means none. With a limit of 3, the third tick sends.
    if (this.seconds() >= (this.maxRecordingDuration() || Infinity)) {
      void this.sendRecording();
    }
  }

  private takeRecording(): Recording | undefined {
    const recording = this.recording();
    // Ends the clock and the listeners before the recording is handed out, so that neither can act
    // on it afterwards.
    this.stopWatching?.();
    this.recording.set(undefined);
    return recording;
  }

  /** Unsubscribing takes the explanation away. Whoever closes it may press the button anew. */
  private explainQuestionOfBrowser(): Subscription | undefined {
    if (isInMobileShell()) {
      return undefined;
    }
    const withdrawn = new Subject<void>();
    const explain = () =>
      this.tell(
        'voice_messages_microphone_allow_title',
        this.translate.instant('voice_messages_microphone_allow_msg', { companyName: this.companyName() }),
        withdrawn,
      );
    // A browser that answers within the second ends the timer, and no dialog opens. Later,
    // finalize closes the open one through withdrawn. Closing it by hand only frees the button:
    // the turn stays, so an answer to the first request still starts the recording unless the
    // button was pressed again.
    return timer(ASKING_AFTER)
      .pipe(
        switchMap(explain),
        finalize(() => withdrawn.next()),
      )
      .subscribe(() => (this.isStarting = false));
  }

  /**
   * The dialog can only be closed by its button or, if until is given, by that observable.
   */
  private tell(title: TextKey, message: UiText, until?: Observable<void>) {
    return this.dialogs.open(AcknowledgementDialogComponent, {
      data: { title, message, buttonText: 'OK' },
      disableClose: true,
      until,
    });
  }
}
