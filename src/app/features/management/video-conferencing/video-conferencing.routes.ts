/*
 * Shows the conference page at the empty path, with 'video_conferencing' as the key for its mobile
 * header.
 */
import { Routes } from '@angular/router';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { VideoConferencePageComponent } from './video-conference-page.component';

export const videoConferencingRoutes: Routes = [
  { path: '', data: mobileHeader('video_conferencing'), component: VideoConferencePageComponent },
];
