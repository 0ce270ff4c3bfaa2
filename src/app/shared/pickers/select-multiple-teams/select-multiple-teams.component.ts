/*
 * Fits teams to the general search select: it supplies the looks of chips and rows and renames the
 * events. Typing and reaching the end of the list both become one kind of search change, told
 * apart by its source. Chosen teams come in from the caller and are marked among the results,
 * while additions and removals only go out as events.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input, output } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { TranslatePipe } from '@ngx-translate/core';
import { TeamProfileDTO } from '@app/api/model/team-profile-dto';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { SearchChangesEvent } from '../search-select/search-changes-event';
import { SearchSelectComponent, Selectable } from '../search-select/search-select.component';
import { IconName } from '@app/shared/media/svg-icon/icon-set';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/**
 * The few fields that chips, rows and the comparison by id need, plus the mark for a team that
 * can't be taken away.
 */
export type SelectableTeam = Pick<TeamProfileDTO, 'teamId' | 'name' | 'logo'> & Selectable;

/** Chosen teams as chips, and search results to choose from. Holds neither: the caller does. */
@Component({
  selector: 'trelva-select-multiple-teams',
  imports: [AvatarComponent, MatIconButton, SearchSelectComponent, SvgIconComponent, TranslatePipe],
  template: `
    <trelva-search-select
      [itemSize]="60"
      [selectedItems]="teams()"
      [selectedItemsTemplate]="chip"
      [selectedItemTooltip]="selectedTeamTooltip()"
      [isOutdated]="isOutdated()"
      [selectableItems]="searchResults()"
      [selectableItemsTemplate]="row"
      [resetInput]="resetInput()"
      [emptyStateMessage]="emptyStateMessage()"
      (addItem)="addTeam.emit($event)"
      (removeItem)="removeTeam.emit($event)"
      (inputChanges)="searchChanges.emit({ value: $event, page: 0, src: 'input' })"
      (scrollBottomReached)="searchChanges.emit({ value: $event, page: page() ?? 0, src: 'scroll' })"
    />

    <ng-template #chip let-team="item">{{ team.name }}</ng-template>

    <ng-template #row let-team="item">
      <span class="row">
        <trelva-avatar
          showText
          isTruncateText
          [titleText]="team.name"
          [isTitleTextStrong]="chosenIds().has(team.teamId)"
          [logoUrl]="team.logo?.tiny || team.logo?.url"
        />
        @if (actionIcon(); as icon) {
          <button
            matIconButton
            type="button"
            [attr.aria-label]="actionText() | translate"
            (click)="$event.stopPropagation(); $event.preventDefault(); actionClick.emit(team)"
          >
            <trelva-svg-icon [icon]="icon" />
          </button>
        }
      </span>
    </ng-template>
  `,
  styles: `
    .row {
      display: flex;
      align-items: center;
      gap: 8px;
    }

    trelva-avatar {
      flex: 1;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectMultipleTeamsComponent {
  /**
   * The caller has to put an added team in here itself; until then no chip appears and its row
   * isn't marked.
   */
  readonly teams = input<readonly SelectableTeam[]>([]);
  readonly selectedTeamTooltip = input('');
  /**
   * Null or undefined until there is an answer, as opposed to an empty list for a search that
   * found nothing. Rows are declared 60 pixels high, and the scrolling by arrow keys counts with
   * that height, so a change to the row's looks has to keep to it.
   */
  readonly searchResults = input<readonly SelectableTeam[] | null>();
  /** They answer an earlier search. */
  readonly isOutdated = input(false);
  /** The next page, for the requests that scrolling makes. */
  readonly page = input<number>();
  /** An action of its own at the end of each row, with its name for screen readers. */
  readonly actionIcon = input<IconName | ''>('');
  /**
   * A translation key, not the finished text. Without an icon there is no button, and this goes
   * unused.
   */
  readonly actionText = input('');
  /**
   * Whether the search text is emptied after a choice; when false, the user can go on choosing
   * from the same results.
   */
  readonly resetInput = input(true, { transform: booleanAttribute });
  readonly emptyStateMessage = input('');

  readonly addTeam = output<SelectableTeam>();
  readonly removeTeam = output<SelectableTeam>();
  readonly searchChanges = output<SearchChangesEvent>();
  /**
   * The button lies inside the row, so its click is stopped there; otherwise it could reach the
   * row around it as well.
   */
  readonly actionClick = output<SelectableTeam>();

  /**
   * Compares by id, since a chosen team and the same team in the results are usually different
   * objects. Chosen teams stay in the results with a strong title and aren't filtered out, so a
   * team may be reported as added once more and the caller should expect that.
   */
  protected readonly chosenIds = computed(() => new Set(this.teams().map(team => team.teamId)));
}
