import type { AppPlugin } from '@capacitor/app';
import type { BrowserPlugin } from '@capacitor/browser';
import type { PluginListenerHandle } from '@capacitor/core';

/** The shell's own plugins, with the operations that the client uses. */
export interface MicrophonePlugin {
  requestPermissions(): Promise<{ microphone: string }>;
  startRecording(): Promise<void>;
  /** `dataUrl` holds the finished recording. */
  stopRecording(): Promise<{ dataUrl: string }>;
}

export interface DocumentHandlerPlugin {
  downloadAndOpen(file: { url: string; filename: string }): Promise<unknown>;
}

export interface InAppBrowserPlugin {
  openWebView(options: { url: string; title: string; toolbarType: string }): Promise<unknown>;
  close(): Promise<unknown>;
  addListener(
    event: 'urlChangeEvent',
    listener: (event: { url: string }) => void,
  ): Promise<PluginListenerHandle>;
}

export interface ClipboardPlugin {
  write(text: { string: string }): Promise<void>;
}

export type SystemBrowserPlugin = Pick<BrowserPlugin, 'open'>;
export type AppInformationPlugin = Pick<AppPlugin, 'addListener' | 'getInfo' | 'getLaunchUrl' | 'getState'>;

/** Texts by key; in a browser they lie in the local storage. */
export interface SecureStorage {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
}
