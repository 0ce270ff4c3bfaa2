/*
 * Draws the number of news posts over time, by tag. Two fixed options have tag ids of their own,
 * while a third opens an input for tags that the user picks. Typed text leads to suggestions,
 * whose ids are kept by name; picked names are turned back into ids there, and these become the
 * lines and the request of the `OverTimeReport`. A name therefore has to be suggested before it
 * can be drawn.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { TextKey } from '@app/core/language/text-key';
import { ChipsForm, ChipsInputComponent } from '@app/shared/forms/chips-input/chips-input.component';
import { settledValue } from '@app/shared/forms/field/settled-value';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { AppConfig } from '@app/core/util/app-config';
import { ReportingApiService } from '@app/core/rest/reporting-api.service';
import { liveText } from '@app/shared/text/live-text';
import { OverTimeReport, colouredByPlace } from '../data/over-time-report';
import { TickChooserComponent, TickOption } from '../../filters/tick-chooser.component';
import { OverTimeLook, OverTimePageComponent } from '../ui/over-time-page.component';

/** Without an id it stands for the tags that the user picks. */
interface TagOption extends TickOption {
  /**
   * Test it against `undefined` and not for truth, since `NO_TAG` is 0.
   */
  id?: number;
}

const ANY_TAG = -1;
const NO_TAG = 0;
const MOST_SUGGESTIONS = 1000;

/** How many news posts reached an audience, by their tags. */
@Component({
  selector: 'trelva-news-visibility-page',
  imports: [ChipsInputComponent, TickChooserComponent, OverTimePageComponent, TranslatePipe],
  template: `
    <trelva-over-time-page exportsEverybody [report]="report" [look]="look">
      <trelva-tick-chooser
        label="select_news_posts_by_tag"
        [options]="tagOptions"
        [(selected)]="selectedTagOptions"
      />
      @if (showsTagsInput()) {
        <trelva-chips-input
          onlySuggestions
          errorMessage="server_error"
          [parentForm]="tagsForm"
          [placeholder]="'tags_input_hint' | translate: { maxTags: maxNrOfSelectedTags }"
          [maxItems]="maxNrOfSelectedTags"
          [suggestionResult]="suggestions()"
          [isInvalid]="foundTags.hasFailed()"
        />
      }
    </trelva-over-time-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewsVisibilityPageComponent {
  private readonly api = inject(ReportingApiService).named;
  private readonly text = liveText();

  protected readonly look: OverTimeLook = {
    heading: 'news_visibility',
    description: 'reports_news_visibility_description',
    audienceLabel: 'filter_by_target_audience',
    binningLabel: 'sum_up_values',
    valueAxis: { label: 'number_of_news_posts' },
  };
  protected readonly tagOptions = [
    this.option('news_with_any_tag', ANY_TAG),
    this.option('untagged_news', NO_TAG),
    this.option('choose_tags'),
  ];
  /**
   * The two fixed options are ticked at first, so the first request has the tag ids -1 and 0.
   */
  protected readonly selectedTagOptions = signal(this.tagOptions.slice(0, 2));
  protected readonly showsTagsInput = computed(() =>
    this.selectedTagOptions().some(({ id }) => id === undefined),
  );

  /**
   * With the two fixed options this makes five lines, as many as `AVAILABLE_COLORS` has colours. A
   * sixth would get an empty one.
   */
  protected readonly maxNrOfSelectedTags = 3;
  protected readonly tagsForm: ChipsForm = new FormGroup({
    chipsItem: new FormControl<string[]>([]),
    inputText: new FormControl(''),
  });
  /**
   * Is `undefined` until the chips change for the first time, which is why its readers have a
   * fallback.
   */
  private readonly picked = toSignal(this.tagsForm.controls.chipsItem.valueChanges);
  private readonly typed = settledValue(
    this.tagsForm.controls.inputText,
    undefined,
    () => AppConfig.debounceInMs,
  );
  /** The id of each tag that was ever suggested, by its name. */
  private readonly tagIds = new Map<string, number>();
  protected readonly foundTags = new LoadedRecord({
    // Blank text becomes `undefined`, so that no tags are looked up for it.
    query: () => this.typed()?.trim() || undefined,
    load: prefix => this.api.proposeTagsUsingGET1({ prefix }),
    // Adds to the map and removes nothing, so a picked tag keeps its id when later suggestions
    // leave it out. The map is no signal: an id has to be stored before its name is picked, as the
    // lines are worked out again on the pick.
    loaded: tags => tags.forEach(({ id, name }) => this.tagIds.set(name, id)),
  });
  protected readonly suggestions = computed(() =>
    (this.foundTags.value() ?? [])
      .map(({ name }) => name)
      .filter(name => !this.picked()?.includes(name))
      .slice(0, MOST_SUGGESTIONS),
  );

  protected readonly report = new OverTimeReport<number>({
    // Colours are given after the options are laid out as one list. With both fixed options
    // ticked, the first picked tag is third and takes the third colour; without them it takes the
    // first.
    lines: () => colouredByPlace(this.selectedTagOptions().flatMap(option => this.tagsOf(option))),
    // Counts ticks and not lines. With `choose_tags` alone and no tag picked there is no line, yet
    // a new range still sends a request, with an empty list of ids.
    isWanted: () => this.selectedTagOptions().length > 0,
    load: async (tagIds, query) =>
      (await this.api.getNewsVisibilityOverTimeUsingGET({ tagIds, ...query })).newsVisibilityOverTime,
    fetchExport: (tagIds, query) => this.api.exportNewsVisibilityOverTimeUsingGET({ tagIds, ...query }),
    fileName: 'news_visibility_over_time',
  });

  private option(name: TextKey, id?: number): TagOption {
    const { text } = this;
    // The option for picking tags closes the list, as the user goes on in the input that it brings
    // up.
    return {
      ...{ id, closesList: id === undefined },
      get name() {
        return text(name);
      },
    };
  }

  private tagsOf({ id, name }: TagOption): { key: number; name: string }[] {
    if (id !== undefined) {
      return [{ key: id, name }];
    }
    // A name without a known id is left out, as there is nothing to ask the server for.
    return (this.picked() ?? []).flatMap(tag => {
      const key = this.tagIds.get(tag);
      return key === undefined ? [] : [{ key, name: tag }];
    });
  }
}
