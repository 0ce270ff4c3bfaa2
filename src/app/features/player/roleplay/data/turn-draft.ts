import { inject, signal } from '@angular/core';
import { MediaApiService } from '@app/api/media/media-api.service';
import { MediaDTO } from '@app/api/model/media-dto';
import { VoiceRecordingEvent } from '@app/shared/chat/voice-recorder/voice-message-recorder.component';
import { formControl } from '@app/shared/forms/field/form-control';
import { LatestRequest } from '@app/shared/lists/paged-list/latest-request';
import { map, of, switchMap, tap } from 'rxjs';

export interface Transcript {
  audio: MediaDTO;
  transcriptionId: number;
  transcription: string;
}

/** What the learner has sent. */
export interface Turn {
  message: string;
  transcript?: Transcript;
}

/** The learner's next turn: typed, or recorded and written down by the server. Make it where `inject()` works. */
export class TurnDraft {
  private readonly mediaApi = inject(MediaApiService);
  private readonly request = new LatestRequest();
  private rawFile?: File;
  private audio?: MediaDTO;

  readonly message = formControl('');
  readonly transcript = signal<Transcript | undefined>(undefined);
  readonly isRecording = signal(false);
  readonly isTranscribing = this.request.isLoading;
  readonly hasFailed = this.request.hasFailed;

  clear(): void {
    this.dropRecording();
    this.message.setValue('');
  }

  /** Turns that never arrived stand before what has been typed since. */
  putBack(turns: readonly Turn[]): void {
    const texts = [...turns.map(({ message }) => message), this.message.value];
    this.message.setValue(texts.filter(Boolean).join('\n'));
    this.transcript.update(current => current ?? turns.find(({ transcript }) => transcript)?.transcript);
  }

  /** What is typed stays until a transcript takes its place. */
  recordingVoiceMessage(event: VoiceRecordingEvent): void {
    if (event !== 'SEND') {
      this.dropRecording();
      this.isRecording.set(event === 'START');
    }
  }

  /** Without a file it tries again, and uploads nothing twice. */
  generateTranscript(file = this.rawFile): void {
    if (!file) {
      return;
    }
    this.rawFile = file;
    this.request.run(
      () =>
        (this.audio ? of(this.audio) : this.mediaApi.handleFileUploadUsingPOST(file)).pipe(
          tap(audio => (this.audio = audio)),
          switchMap(audio =>
            this.mediaApi.getTranscriptUsingGET(audio.mediaUUID).pipe(map(text => ({ ...text, audio }))),
          ),
        ),
      transcript => {
        this.transcript.set(transcript);
        this.message.setValue(transcript.transcription);
        this.isRecording.set(false);
      },
    );
  }

  private dropRecording(): void {
    this.request.abandon();
    this.rawFile = this.audio = undefined;
    this.transcript.set(undefined);
    this.isRecording.set(false);
  }
}
