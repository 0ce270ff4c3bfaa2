/*
 * Loads the team chats and, for the chosen ones, the counts of the words used in them. The first
 * page of `channels` sets off `beginWithLatest`, which fills `range` and `selectedChannels`. Those
 * two, with the user's unwanted words, form the query of `words`, so a change to any of them asks
 * for new counts. `awaited` tells the page which of the two loads to wait for.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { subWeeks } from 'date-fns';
import { from, map, tap } from 'rxjs';
import { ChatChannelDTO } from '@app/api/model/chat-channel-dto';
import { parseServerTime } from '@app/core/util/parse-utc-timestamp';
import { ChipsForm, ChipsInputComponent } from '@app/shared/forms/chips-input/chips-input.component';
import { LoadedRecord } from '@app/shared/lists/loaded-record/loaded-record';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import { PagedListEndComponent } from '@app/shared/lists/paged-list/paged-list-end.component';
import { AppConfig } from '@app/core/util/app-config';
import { ChatApiService } from '@app/core/rest/chat-api.service';
import { calendarDay } from '@app/core/rest/report-query';
import { WordCountsApiService } from '@app/core/rest/word-counts-api.service';
import { ReportPageComponent } from '../common/report-page.component';
import { ReportRange } from '../filters/report-range';
import { ReportRangeComponent } from '../filters/report-range.component';
import { ReportRecord, ReportStateComponent } from '../common/report-state.component';
import { TickChooserComponent, TickOption } from '../filters/tick-chooser.component';
import { WordCloudComponent } from './word-cloud.component';

type TeamChat = ChatChannelDTO & TickOption;

const WEEKS = 4;

/** What is talked about in the team chats. */
@Component({
  selector: 'trelva-word-cloud-page',
  imports: [
    ChipsInputComponent,
    PagedListEndComponent,
    ReportPageComponent,
    ReportRangeComponent,
    ReportStateComponent,
    TickChooserComponent,
    TranslatePipe,
    WordCloudComponent,
  ],
  templateUrl: './word-cloud-page.component.html',
  styles: `
    .card {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 16px;

      --report-state-height: 400px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WordCloudPageComponent {
  private readonly chats = inject(ChatApiService).named;
  private readonly wordCounts = inject(WordCountsApiService).named;

  /**
   * A starting value only; `beginWithLatest` replaces it once there is a chat.
   */
  protected readonly range = new ReportRange(subWeeks(new Date(), WEEKS), new Date());
  /** Undefined until there is a chat to begin with. */
  protected readonly selectedChannels = signal<TeamChat[] | undefined>(undefined);
  protected readonly filterForm: ChipsForm = new FormGroup({
    chipsItem: new FormControl<string[]>([]),
    inputText: new FormControl(''),
  });
  protected readonly endOfWord = /[\s,;]/;
  /**
   * `valueChanges` doesn't emit the initial value, so this is undefined until the words are first
   * edited. The query puts an empty list in its place.
   */
  private readonly customFilterWords = toSignal(this.filterForm.controls.chipsItem.valueChanges);

  protected readonly channels = new PagedList({
    // The name is added before `tap`, so the chat chosen there already fits the `TickOption` that
    // the chooser needs. The check for page 0 keeps later pages from overwriting what the user has
    // ticked meanwhile; loading the first page again does choose anew.
    load: page =>
      from(
        this.chats.listManagedChannelsUsingGET({ page, sortField: 'title', order: 'CHANNEL_TITLE_A_TO_Z' }),
      ).pipe(
        map(channels => channels.map(channel => ({ ...channel, name: channel.channelName ?? '' }))),
        tap(channels => page === 0 && this.beginWithLatest(channels)),
      ),
    key: (channel: TeamChat) => channel.channelId,
    pageSize: AppConfig.pageSize,
  });
  protected readonly words = new LoadedRecord({
    query: computed(() => {
      const channelIds = this.selectedChannels()?.map(({ channelId }) => channelId);
      // Undefined ids make the whole query undefined, which holds the request back. An empty list
      // is truthy, so unticking every chat still forms a query.
      return channelIds && { channelIds, ...this.range.value(), unwanted: this.customFilterWords() ?? [] };
    }),
    load: ({ channelIds, startDate, endDate, unwanted }) =>
      this.wordCounts.getWordCountsUsingGET({
        channelIds,
        customFilterWords: unwanted,
        startDate: calendarDay(startDate),
        endDate: calendarDay(endDate),
      }),
  });
  /** Until a chat is chosen, the cloud waits for the list of chats. */
  protected readonly awaited = computed((): ReportRecord => {
    const { hasFailed, isLoading, results } = this.channels;
    // While the list of chats is what counts, `reload` repeats that list and not the word counts,
    // which have no query yet.
    return this.selectedChannels()
      ? this.words
      : { hasFailed, isLoading, value: results, reload: () => this.channels.reload() };
  });

  private beginWithLatest(channels: TeamChat[]): void {
    // Sorts a copy, because the same array goes on to the list on screen, which is to stay in
    // order of title.
    const [latest] = [...channels].sort((one, other) => lastWritten(other) - lastWritten(one));
    if (latest) {
      const now = Date.now();
      // The range starts four weeks before the last message, so a quiet chat still has words to
      // show: last written in on 29 May, it starts on 1 May and runs until now. With no message,
      // `lastWritten` gives 0 and `now` steps in; otherwise the range would start before 1970.
      this.range.set(subWeeks(lastWritten(latest) || now, WEEKS), new Date(now));
      this.selectedChannels.set([latest]);
    }
  }
}

/** 0 for a chat in which nobody has written. */
function lastWritten({ lastMessage }: ChatChannelDTO): number {
  // The `||` also turns the NaN of an unreadable time into 0, since NaN would upset the sorting.
  return (lastMessage?.timestamp && parseServerTime(lastMessage.timestamp).getTime()) || 0;
}
