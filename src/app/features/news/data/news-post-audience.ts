/*
 * Joins a post form's target and teams into one selection for the picker, and writes the picker's
 * choice back. `choose` changes only the form; the new selection returns through the signals that
 * watch its controls.
 */
import { computed, inject } from '@angular/core';
import { selectCanManageNewsOrPostTeamNews, selectCanOnlyPostEnterpriseNews } from '@app/core/store';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import type { ShareTargetSelection } from '@app/shared/pickers/share-target/share-target-form';
import { Store } from '@ngrx/store';
import type { NewsPostForm } from './news-post-form';

/** Whom a post is for, between its form and the control that chooses. Make it where `inject()` works. */
export class NewsPostAudience {
  private readonly store = inject(Store);
  /**
   * The form is read inside a function because fields can be initialised before the constructor
   * has assigned it.
   */
  private readonly teams = controlSignal(
    () => this.form.controls.teams,
    ({ value }) => value,
  );
  /**
   * An invalid target counts as missing only once the control was touched or changed, so a new
   * form shows no error.
   */
  private readonly target = controlSignal(
    () => this.form.controls.target,
    ({ value, invalid, dirty, touched }) => ({ value, isMissing: invalid && (dirty || touched) }),
  );

  readonly canShareWithEnterprise = this.store.selectSignal(selectCanManageNewsOrPostTeamNews);
  readonly hasOnlyOwnTeams = this.store.selectSignal(selectCanOnlyPostEnterpriseNews);
  readonly selection = computed((): ShareTargetSelection => ({
    teams: this.teams() ?? [],
    users: [],
    target: this.target()?.value ?? '',
  }));
  readonly isMissing = computed(() => !!this.target()?.isMissing);

  constructor(private readonly form: NewsPostForm) {}

  choose({ teams, target }: ShareTargetSelection): void {
    const { controls } = this.form;
    controls.target.markAsTouched();
    // Teams are compared by reference: a new array with the same teams counts as a change.
    // `patchValue` doesn't mark anything dirty, hence the call before it.
    if (target !== controls.target.value || teams !== controls.teams.value) {
      controls.target.markAsDirty();
      this.form.patchValue({ teams, target });
    }
  }
}
