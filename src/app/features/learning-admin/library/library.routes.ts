import { Routes } from '@angular/router';
import { mobileHeader } from '@app/shared/layout/mobile-header';
import { ContentLibraryPageComponent } from './content-library-page.component';

export const libraryRoutes: Routes = [
  { path: '', component: ContentLibraryPageComponent, data: mobileHeader('content_library') },
];
