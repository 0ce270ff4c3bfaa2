/*
 * Shows the names of an audience as a link and lets a dialog change it. A press packs the present
 * inputs into the dialog's data, waits for the result and emits it as a selection. Nothing is
 * stored here, so the link shows the new names once the caller has passed them back in through
 * `selectedTarget`.
 */
import {
  ChangeDetectionStrategy,
  Component,
  booleanAttribute,
  computed,
  inject,
  input,
  output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { LimitItemsToPipe } from '@app/shared/text/pipes/limit-items-to.pipe';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import type { ShareTargetDialogData } from './share-target-dialog.component';
import { ShareTargetSelection, getTargetNames, toSelection } from './share-target-form';

/** Names the audience in a link that opens its dialog. The caller keeps the audience. */
@Component({
  selector: 'trelva-share-target-link',
  imports: [FormControlErrorComponent, LimitItemsToPipe, SvgIconComponent, TranslatePipe],
  template: `
    <button type="button" class="link" (click)="openShareDialog()">
      @if (selectedTarget().target === 'ENTERPRISE') {
        <trelva-svg-icon icon="public--small" />
        {{ 'news_feed_filters_shared_with_enterprise' | translate }}
      } @else if (names().length) {
        {{ names() | limitItemsTo: 3 }}
      } @else {
        {{ 'please_select_the_news_target' | translate }}
      }
    </button>
    @if (showError()) {
      <trelva-form-control-error [errorMessage]="'news_target_required' | translate" />
    }
  `,
  styles: `
    :host {
      display: grid;
      justify-items: start;
      gap: 4px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShareTargetLinkComponent {
  private readonly dialogs = inject(DialogService);

  readonly selectedTarget = input.required<ShareTargetSelection>();
  /**
   * With `booleanAttribute` the bare attribute in a template counts as true, here and for the
   * flags below.
   */
  readonly showError = input(false, { transform: booleanAttribute });
  readonly allowSharingWithEnterprise = input(false, { transform: booleanAttribute });
  readonly showUsersTab = input(false, { transform: booleanAttribute });
  readonly onlyMyTeams = input(false, { transform: booleanAttribute });
  readonly onlyOneParty = input(false, { transform: booleanAttribute });
  readonly filterUserId = input<number | null>();
  /** Translation key: why some entries can't be removed. */
  readonly targetTooltip = input<string>();

  readonly sendTargets = output<ShareTargetSelection>();

  /**
   * Empty for no target and for "TEAMS" without entries alike; both make the link ask for a
   * choice.
   */
  protected readonly names = computed(() => getTargetNames(this.selectedTarget()));

  protected async openShareDialog(): Promise<void> {
    // A snapshot taken at the press: inputs that change while the dialog is open don't reach it.
    const data: ShareTargetDialogData = {
      sharingWithEnterprise: this.allowSharingWithEnterprise(),
      showUsersTab: this.showUsersTab(),
      onlyMyTeams: this.onlyMyTeams(),
      onlyOneParty: this.onlyOneParty(),
      selectedTarget: this.selectedTarget(),
      filterUserId: this.filterUserId(),
      targetTooltip: this.targetTooltip(),
    };
    // The dialog's code is loaded on the first press. Its data type comes in through a type-only
    // import, as an ordinary import of the component would bundle the dialog with the link.
    const result = await this.dialogs.open(
      () => import('./share-target-dialog.component').then(m => m.ShareTargetDialogComponent),
      { data },
    );
    // Cancelling gives an empty result and emits nothing. Applying with nobody chosen gives an
    // object with two empty lists, which is truthy and so does get emitted, with an empty target.
    if (result) {
      // The id is dropped on the way: { enterpriseId: 5 } goes out as target "ENTERPRISE" with
      // empty lists.
      this.sendTargets.emit(toSelection(result));
    }
  }
}
