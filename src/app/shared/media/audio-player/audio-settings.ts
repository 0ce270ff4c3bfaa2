/** What a listener chose for an audio, and where the listener stopped. */
export interface AudioSettings {
  playbackSpeed?: number;
  /** A key of the offered voices. */
  narratorVoice?: string;
  /** Seconds from the start. */
  pausedTime?: number;
}
