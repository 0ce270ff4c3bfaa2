import { inject } from '@angular/core';
import { FormBuilder } from '@angular/forms';
import { TeamSummaryDTO } from '@app/api/model/team-summary-dto';
import { UserSummaryDTO } from '@app/api/model/user-summary-dto';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import {
  ShareTargetSelection,
  buildShareTargetForm,
} from '@app/shared/pickers/share-target/share-target-form';

interface Recipients {
  teams?: TeamSummaryDTO[];
  users?: UserSummaryDTO[];
}

/** What was stored without teams and users goes to the whole company. */
export const toAudience = ({ teams = [], users = [] }: Recipients): ShareTargetSelection => ({
  teams: teams.map(({ id, name }) => ({ teamId: id, name })),
  users: users.map(({ id, name }) => ({ userId: id, screenName: name })),
  target: teams.length || users.length ? 'TEAMS' : 'ENTERPRISE',
});

export const toRecipients = ({ teams, users, target }: ShareTargetSelection) =>
  target === 'TEAMS' ? { teams, users } : { teams: [], users: [] };

/** Whom a form is addressed to, as `<trelva-share-target>` shows and changes it. Make it where `inject()` works. */
export class AudienceField {
  readonly form = buildShareTargetForm(inject(FormBuilder));
  readonly selection = controlSignal(
    () => this.form,
    form => form.getRawValue(),
  );
  readonly isMissing = controlSignal(
    () => this.form,
    form => form.invalid && form.touched,
  );

  /** The menu reports its choice each time it closes, also when nothing was changed in it. */
  choose({ teams, users, target }: ShareTargetSelection): void {
    const before = this.form.getRawValue();
    this.form.markAsTouched();
    if (target !== before.target || teams !== before.teams || users !== before.users) {
      this.form.markAsDirty();
      this.form.setValue({ teams, users, target });
    }
  }
}
