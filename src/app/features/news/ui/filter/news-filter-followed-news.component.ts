/*
 * Filters the news by whether the user follows a post. The radio group is bound straight to the
 * `following` control of the parent's form, so picking an option needs no method here. The control
 * comes back as a signal, from which `value` makes the text handed to the choice component.
 * Removing the choice and pressing the clear button both end in `onResetFollowingChoice`.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, viewChild } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatRadioButton, MatRadioGroup } from '@angular/material/radio';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { NewsFilterChoiceComponent } from './news-filter-choice.component';
import { NewsFilterForm } from './news-filter-form';

@Component({
  selector: 'trelva-news-filter-followed-news',
  imports: [MatRadioButton, MatRadioGroup, NewsFilterChoiceComponent, ReactiveFormsModule, TranslatePipe],
  template: `
    <trelva-news-filter-choice
      label="followed_news"
      title="followed_news"
      [value]="value()"
      (removed)="onResetFollowingChoice()"
    >
      <ng-template #box>
        <mat-radio-group
          [attr.aria-label]="'followed_news' | translate"
          [formControl]="parentForm().controls.main.controls.following"
        >
          <mat-radio-button value="FOLLOWING_ONLY">{{ 'news_filter_followed' | translate }}</mat-radio-button>
          <mat-radio-button value="NOT_FOLLOWING_ONLY">
            {{ 'news_filter_not_followed' | translate }}
          </mat-radio-button>
        </mat-radio-group>
        @if (value()) {
          <button type="button" class="link" (click)="onResetFollowingChoice()">
            {{ 'clear' | translate }}
          </button>
        }
      </ng-template>
    </trelva-news-filter-choice>
  `,
  styles: `
    mat-radio-group {
      display: grid;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsFilterFollowedNewsComponent {
  private readonly translate = inject(TranslateService);

  readonly parentForm = input.required<NewsFilterForm>();

  private readonly choice = viewChild.required(NewsFilterChoiceComponent);
  /**
   * The control is given as a function because a required input can't be read yet while the fields
   * are being initialised.
   */
  private readonly following = controlSignal(
    () => this.parentForm().controls.main.controls.following,
    ({ value }) => value,
  );
  /**
   * The keys have to match the radio values, as `value` looks up the label by what the control
   * holds.
   */
  private readonly texts = {
    FOLLOWING_ONLY: this.translate.translate('news_filter_followed'),
    NOT_FOLLOWING_ONLY: this.translate.translate('news_filter_not_followed'),
  };
  /**
   * Turns 'OFF' or a missing value into '', which also hides the clear button in the template.
   * 'FOLLOWING_ONLY' gives the translation of 'news_filter_followed'.
   */
  protected readonly value = computed(() => {
    const following = this.following() ?? 'OFF';
    return following === 'OFF' ? '' : String(this.texts[following]());
  });

  protected onResetFollowingChoice(): void {
    // No radio button has the value 'OFF', so this leaves both unselected.
    this.parentForm().controls.main.controls.following.setValue('OFF');
    this.choice().close();
  }
}
