/*
 * Feeds an open stream to the MP3 recorder and stops its audio tracks at the end. Both ways out
 * pass through cancelRecording; getRecording then goes on to ask for the MP3.
 */
import { Injectable, inject } from '@angular/core';
import { Mp3RecorderService } from './mp3-recorder.service';

/** One recording in a browser, from the open microphone to its MP3. */
@Injectable({ providedIn: 'root' })
export class VoiceService {
  private readonly recorder = inject(Mp3RecorderService);

  isRecording = false;
  private stream?: MediaStream;

  startRecording(stream: MediaStream): void {
    this.stream = stream;
    this.isRecording = true;
    this.recorder.init();
    this.recorder.startRecording(stream);
  }

  cancelRecording(): void {
    this.isRecording = false;
    this.recorder.stopRecording();
    this.stream?.getAudioTracks().forEach(track => track.stop());
    // A further call finds no stream to close.
    this.stream = undefined;
  }

  getRecording(): Promise<Blob> {
    this.cancelRecording();
    return this.recorder.getMp3Blob();
  }
}
