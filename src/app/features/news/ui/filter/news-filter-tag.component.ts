/*
 * Filters the news by one tag, picked from the popular ones or from those found by typing. The
 * typed text goes to the form's `search` group and the chosen tag to `main`, so typing alone
 * doesn't change the filter. This component doesn't search: both lists come in as inputs. A click
 * in either list goes through `setTagValue`, while removing the choice sets the control to ''
 * directly.
 */
import { ChangeDetectionStrategy, Component, computed, input, viewChild } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatFormField } from '@angular/material/form-field';
import { MatInput } from '@angular/material/input';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { TranslatePipe } from '@ngx-translate/core';
import { NewsFilterChoiceComponent } from './news-filter-choice.component';
import { NewsFilterForm } from './news-filter-form';

@Component({
  selector: 'trelva-news-filter-tag',
  imports: [MatFormField, MatInput, NewsFilterChoiceComponent, ReactiveFormsModule, TranslatePipe],
  template: `
    <trelva-news-filter-choice
      label="tags"
      title="news_feed_filters_tags"
      [value]="tag() ?? ''"
      (removed)="parentForm().controls.main.controls.tag.setValue('')"
    >
      <ng-template #box>
        @if (offeredTags().length) {
          <h4>{{ 'popular_tags' | translate }}</h4>
          <div class="tags">
            @for (offered of offeredTags(); track offered) {
              <button
                type="button"
                class="tag"
                [attr.aria-pressed]="offered === tag()"
                (click)="setTagValue(offered)"
              >
                {{ offered }}
              </button>
            }
          </div>
        }
        <mat-form-field class="quiet">
          <input
            matInput
            autocomplete="off"
            [attr.aria-label]="'search_tags' | translate"
            [formControl]="parentForm().controls.search.controls.tag"
            [placeholder]="'search_tags' | translate"
          />
        </mat-form-field>
        @for (found of searchResults(); track found) {
          <button type="button" class="row" (click)="setTagValue(found)">{{ found }}</button>
        }
      </ng-template>
    </trelva-news-filter-choice>
  `,
  styles: `
    @use 'plain';

    .tags {
      display: flex;
      flex-wrap: wrap;
      gap: 6px;
    }

    .tag {
      border: 0;
      cursor: pointer;

      &[aria-pressed='true'] {
        background: var(--mat-sys-primary);
        color: var(--mat-sys-on-primary);
      }
    }

    .row {
      @include plain.button;
      margin-inline: -8px;
      padding: 8px;
      border-radius: var(--mat-sys-corner-extra-small);

      &:hover {
        background: var(--mat-sys-surface-variant);
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsFilterTagComponent {
  readonly parentForm = input.required<NewsFilterForm>();
  /** The tags that fit what is being typed. */
  readonly searchResults = input<readonly string[]>([]);
  /**
   * Shown in the order given; the heading and the buttons are left out when there is nothing to
   * offer.
   */
  readonly popularTags = input<readonly string[]>([]);

  private readonly choice = viewChild.required(NewsFilterChoiceComponent);
  /**
   * Follows the control itself, so a tag set from outside this component is also shown as pressed.
   */
  protected readonly tag = controlSignal(
    () => this.parentForm().controls.main.controls.tag,
    ({ value }) => value,
  );
  /**
   * Adds the chosen tag at the end if it isn't a popular one, so it can still be seen as pressed.
   * With 'a' and 'b' popular and 'c' chosen, the result is 'a', 'b', 'c'; with 'b' chosen or no
   * tag, the popular list is returned as it is. The check also keeps the chosen tag from being
   * listed twice, which matters as the template tracks the buttons by their text.
   */
  protected readonly offeredTags = computed(() => {
    const tag = this.tag();
    return tag && !this.popularTags().includes(tag) ? [...this.popularTags(), tag] : this.popularTags();
  });

  /**
   * Clicking the tag that is already chosen does nothing: it isn't switched off, the typed text
   * stays and the box remains open.
   */
  protected setTagValue(tag: string): void {
    const { main, search } = this.parentForm().controls;
    if (tag !== main.controls.tag.value) {
      main.controls.tag.setValue(tag);
      // The typed text has served its purpose, so the next search starts from an empty field.
      search.controls.tag.setValue('');
      this.choice().close();
    }
  }
}
