import { HttpClient } from '@angular/common/http';
import { inject } from '@angular/core';
import { isInMobileShell } from '@app/core/mobile/platform';
import { ShellPluginsService } from '@app/core/mobile/shell-plugins.service';
import { firstValueFrom } from 'rxjs';
import { VoiceService } from './voice.service';

export interface Recording {
  finish(): Promise<File>;
  discard(): void;
}

/**
 * Asks for the microphone and starts recording; fails when there is none to be had. The user may take long
 * to allow it: if `isWanted` says no by then, the microphone is closed again and there is no recording.
 */
export type Microphone = (isWanted: () => boolean) => Promise<Recording | undefined>;

export function injectMicrophone(): Microphone {
  return isInMobileShell() ? shellMicrophone() : browserMicrophone();
}

function browserMicrophone(): Microphone {
  const voice = inject(VoiceService);
  return async isWanted => {
    const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
    if (!isWanted()) {
      stream.getAudioTracks().forEach(track => track.stop());
      return undefined;
    }
    try {
      voice.startRecording(stream);
    } catch (error) {
      voice.cancelRecording();
      throw error;
    }
    return {
      finish: async () => voiceFile(await voice.getRecording(), 'mp3'),
      discard: () => voice.cancelRecording(),
    };
  };
}

function shellMicrophone(): Microphone {
  const plugin = inject(ShellPluginsService).getMicrophone();
  const http = inject(HttpClient);
  return async isWanted => {
    const { microphone } = await plugin.requestPermissions();
    if (microphone !== 'granted') {
      throw new Error('The microphone is not allowed.');
    }
    if (!isWanted()) {
      return undefined;
    }
    await plugin.startRecording();
    return {
      finish: async () => {
        const { dataUrl } = await plugin.stopRecording();
        return voiceFile(await firstValueFrom(http.get(dataUrl, { responseType: 'blob' })), 'm4a');
      },
      // Nobody wants the result, so nobody misses it.
      discard: () => void plugin.stopRecording().catch(() => undefined),
    };
  };
}

function voiceFile(sound: Blob, ending: string): File {
  if (!sound.size) {
    throw new Error('Nothing was recorded.');
  }
  return new File([sound], `voice-message-${Date.now()}.${ending}`);
}
