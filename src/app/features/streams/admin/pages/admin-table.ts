import { MatButton } from '@angular/material/button';
import { MatSortHeader } from '@angular/material/sort';
import { MatTableModule } from '@angular/material/table';
import { RouterLink } from '@angular/router';
import { SearchBoxComponent } from '@app/shared/forms/search-box/search-box.component';
import { TablePageComponent } from '@app/shared/lists/table-page/table-page.component';
import { TableRowsDirective } from '@app/shared/lists/table-page/table-rows.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';
import { TranslatePipe } from '@ngx-translate/core';
import { RowButtonsComponent } from '../ui/row-buttons.component';

/** What both tables of the administration are made of. */
export const ADMIN_TABLE_PARTS = [
  AvatarComponent,
  MatButton,
  MatSortHeader,
  MatTableModule,
  RouterLink,
  RowButtonsComponent,
  SearchBoxComponent,
  SvgIconComponent,
  TablePageComponent,
  TableRowsDirective,
  TranslatePipe,
];
