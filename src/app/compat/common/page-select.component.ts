import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { MatInputModule } from '@angular/material/input';
import { TranslatePipe } from '@ngx-translate/core';

/** Shows the number of a table's page; typing another asks for that one. */
@Component({
  selector: 'trelva-page-select',
  imports: [MatInputModule, TranslatePipe],
  template: `
    <mat-form-field>
      <input
        #field
        matInput
        class="select-page"
        inputmode="numeric"
        autocomplete="off"
        [attr.aria-label]="'page_number' | translate"
        [value]="currentPage()"
        (input)="selectPage.emit(field.value)"
      />
    </mat-form-field>
  `,
  styles: ':host { display: inline-block; width: 72px; } input { text-align: center; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PageSelectComponent {
  readonly currentPage = input.required<number>();

  /** The text as it was typed: the table knows which pages it has. */
  readonly selectPage = output<string>();
}
