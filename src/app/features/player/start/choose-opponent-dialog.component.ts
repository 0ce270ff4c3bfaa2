/*
 * Lets a player search for a colleague and closes with that person's id. Typing sets the search
 * signal, which the paged list takes as its query to load opponents for the quiz, and scrolling to
 * the bottom asks for more. Picking a row only stores the selection; the dialog closes with an id
 * when OK is pressed, and the other button closes it without one.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { MatButton } from '@angular/material/button';
import { MatDialogActions, MatDialogContent } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { UserProfileDTO } from '@app/api/model/user-profile-dto';
import { QuizLogicApiService } from '@app/api/quiz-logic/quiz-logic-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { BaseDialog } from '@app/shared/dialogs/dialog/base-dialog';
import { DialogTitleComponent } from '@app/shared/dialogs/dialog/dialog-title.component';
import { PagedList } from '@app/shared/lists/paged-list/paged-list';
import { PagedListEndComponent } from '@app/shared/lists/paged-list/paged-list-end.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { SearchSelectComponent } from '@app/shared/pickers/search-select/search-select.component';

/**
 * The profile with the points shown at the end of a row. At 0 points the template leaves that text
 * out.
 */
type Opponent = UserProfileDTO & { points: number };

/** Closes with the `userId` of the colleague to play against. */
@Component({
  selector: 'trelva-choose-opponent-dialog',
  imports: [
    AvatarComponent,
    DialogTitleComponent,
    MatButton,
    MatDialogActions,
    MatDialogContent,
    PagedListEndComponent,
    SearchSelectComponent,
    TranslatePipe,
  ],
  template: `
    <trelva-dialog-title text="choose_opponent" />
    <mat-dialog-content>
      <trelva-search-select
        emptyStateMessage="no_data_found"
        [itemSize]="60"
        [selectedItems]="[selectedOpponent()]"
        [selectedItemsTemplate]="chip"
        [isOutdated]="opponents.isOutdated()"
        [selectableItems]="opponents.results()"
        [selectableItemsTemplate]="row"
        (addItem)="selectedOpponent.set($event)"
        (removeItem)="selectedOpponent.set(undefined)"
        (inputChanges)="search.set($event)"
        (scrollBottomReached)="opponents.loadMore()"
      />
      <trelva-paged-list-end isOutside [list]="opponents" />
    </mat-dialog-content>
    <mat-dialog-actions>
      <button matButton (click)="close()">{{ 'close' | translate }}</button>
      <button matButton="filled" [disabled]="!selectedOpponent()" (click)="close(selectedOpponent()?.userId)">
        {{ 'OK' | translate }}
      </button>
    </mat-dialog-actions>

    <ng-template #chip let-opponent="item">{{ opponent.screenName }}</ng-template>

    <ng-template #row let-opponent="item">
      <div class="opponent">
        <trelva-avatar
          size="small"
          showText
          isTruncateText
          [titleText]="opponent.screenName"
          [isTitleTextStrong]="opponent.userId === selectedOpponent()?.userId"
          [logoUrl]="opponent.avatar?.tiny || opponent.avatar?.url"
        />
        @if (opponent.points) {
          <span class="details">{{ opponent.points }}&nbsp;{{ 'pt.' | translate }}</span>
        }
      </div>
    </ng-template>
  `,
  styles: `
    // The buttons stay where they are while the results change.
    mat-dialog-content {
      min-height: 316px;
    }

    .opponent {
      display: grid;
      grid-template-columns: minmax(0, 1fr) auto;
      align-items: center;
      gap: 12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChooseOpponentDialogComponent extends BaseDialog<{ quizId: number }, number> {
  private readonly api = inject(QuizLogicApiService);

  protected readonly search = signal('');
  /**
   * Holds one person at most: adding another replaces the first, and removing sets it back to
   * undefined, which disables OK. The template wraps it in an array because the search select
   * expects a list, so with nobody chosen that list is [undefined].
   */
  protected readonly selectedOpponent = signal<Opponent | undefined>(undefined);
  /**
   * Supplies the results, the outdated flag and the loading of further pages to the template. It
   * is also handed whole to the element at the end of the list.
   */
  protected readonly opponents = new PagedList({
    query: this.search,
    // Takes the search text as an argument instead of reading the signal, so a request belongs to
    // the query the list gives it. The quiz comes from the dialog's data, which the opener has to
    // supply, and the page size is the app's shared constant.
    load: (page, search) =>
      this.api.getOpponentsUsingGET(this.data.quizId, page, APP_CONSTANTS.pageSize, search),
    // People are told apart by userId, not by object. The template does the same when it marks the
    // chosen row, so the mark survives when a new search returns the same person as another
    // object.
    key: opponent => opponent.userId,
  });
}
