/*
 * Shows the addresses an outside platform needs, lets the user copy them, and lists the platforms.
 * The configuration comes with the route's data, while the rows of the list are a constant.
 * Copying goes through the shell's clipboard plugin and ends in a notice either way. The platforms
 * section reports page and sort order as one event, which this page keeps in a signal.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { MatButton, MatIconButton } from '@angular/material/button';
import { MatTooltip } from '@angular/material/tooltip';
import { ShellPluginsService } from '@app/core/mobile/shell-plugins.service';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { SnackBarNotificationService } from '@app/shared/feedback/snack-bar-notification/snack-bar-notification.service';
import { injectGoBack } from '@app/shared/forms/form-page/go-back';
import { BackButtonComponent } from '@app/shared/layout/back-button.component';
import { routeData } from '@app/shared/layout/route-data';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { TranslatePipe } from '@ngx-translate/core';
import { LtiConfiguration } from '../learning-admin.resolvers';
import { CONTENT_LIBRARY } from '../library/content-link';
import {
  ExternalPlatform,
  ExternalPlatformsSectionComponent,
  PlatformsRefreshEvent,
} from './external-platforms-section.component';
import { HowItWorksDialogComponent } from './how-it-works-dialog.component';

/** The server keeps no external platforms: the list is this one example. */
const PLATFORMS: ExternalPlatform[] = [{ iss: 'https://test.campus.example', clientId: 'q4Rk8ZtW2mHc7Ld' }];

/** What an outside learning platform needs to launch a roleplay chatbot. */
@Component({
  selector: 'trelva-lti-configuration-page',
  imports: [
    AvatarComponent,
    BackButtonComponent,
    ExternalPlatformsSectionComponent,
    MatButton,
    MatIconButton,
    MatTooltip,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './lti-configuration-page.component.html',
  styleUrl: './lti-configuration-page.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LtiConfigurationPageComponent {
  private readonly dialogs = inject(DialogService);
  private readonly notices = inject(SnackBarNotificationService);
  private readonly plugins = inject(ShellPluginsService);
  private readonly leave = injectGoBack();

  /**
   * Can be undefined, so whatever reads it has to cope without a configuration.
   */
  protected readonly details = routeData<LtiConfiguration | undefined>('details');
  /**
   * Each field names a property of the configuration and each label is a translation key. The
   * const assertion keeps the field names as literal types, so that the details can be indexed by
   * them with type checking; as plain strings they could not.
   */
  protected readonly addresses = [
    { label: 'quiz_edit_lti_url', field: 'launchUrl' },
    { label: 'callback_url', field: 'callbackUrl' },
  ] as const;
  protected readonly platforms = PLATFORMS;
  /**
   * Starts on page 0, ascending by platform id, until the section emits its first event.
   */
  protected readonly extPlatforms = signal<PlatformsRefreshEvent>({
    page: 0,
    field: 'PLATFORM_ID',
    order: 'ASC',
  });

  protected async copyText(text: string): Promise<void> {
    // Getting the clipboard is inside the try as well, so an error thrown there and a rejected
    // write end in the same notice. The write is awaited, as otherwise success would be announced
    // too early and a rejection would escape the catch.
    try {
      await this.plugins.getClipboard().write({ string: text });
      this.notices.success('copy_text_success');
    } catch {
      this.notices.error('copy_text_fail');
    }
  }

  protected goBack(): void {
    this.leave(CONTENT_LIBRARY);
  }

  protected refreshExtPlatformsTable(event: PlatformsRefreshEvent): void {
    // The event always carries page, field and order together, so it replaces the old value whole
    // and nothing has to be merged.
    this.extPlatforms.set(event);
  }

  protected openHowItWorksDialog(): void {
    void this.dialogs.open(HowItWorksDialogComponent);
  }
}
