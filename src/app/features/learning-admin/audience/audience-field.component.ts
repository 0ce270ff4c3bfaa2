import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { ShareTargetSelection } from '@app/shared/pickers/share-target/share-target-form';
import { ShareTargetLinkComponent } from '@app/shared/pickers/share-target/share-target-link.component';
import { TranslatePipe } from '@ngx-translate/core';
import { NOBODY, toAudience, toTargets } from './audience';

/** The line of a form that says whom a course or a module is for. */
@Component({
  selector: 'trelva-audience-field',
  imports: [ShareTargetLinkComponent, TranslatePipe],
  template: `
    <span id="audience-label" class="field-label">{{ 'news_share' | translate }}</span>
    <trelva-share-target-link
      allowSharingWithEnterprise
      showUsersTab
      targetTooltip="learner_module_share_target_tooltip"
      [selectedTarget]="audience()!"
      (sendTargets)="change($event)"
    />
  `,
  styles: ':host { overflow-wrap: anywhere; }',
  host: { class: 'wide', role: 'group', 'aria-labelledby': 'audience-label' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AudienceFieldComponent {
  readonly control = input.required<FormControl<ShareTargetSelection>>();
  readonly inherited = input(NOBODY);

  protected readonly audience = controlSignal(this.control, ({ value }) => value);

  /** The dialog lets go of what marks an inherited team, and of the team with it. */
  protected change(chosen: ShareTargetSelection): void {
    this.control().markAsDirty();
    this.control().setValue(toAudience(toTargets(chosen, this.inherited()), this.inherited()));
  }
}
