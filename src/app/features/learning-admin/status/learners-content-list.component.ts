/*
 * Lists titles, each with its own id in front where it has one and a status tag beside it.
 * Contents and modules share it, as it asks only for these three properties.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ContentStatus } from '@app/api/model/app-public-dto';
import { ModuleStatus } from '@app/api/model/learning-module-dto';
import { codedTitle } from './batch-status';
import { StatusTagComponent } from './status-tag.component';

/** What a batch change is about. */
@Component({
  selector: 'trelva-learners-content-list',
  imports: [StatusTagComponent],
  template: `
    <ul>
      @for (content of learningContents(); track $index) {
        <li>
          {{ codedTitle(content.externalId, content.title) }} <trelva-status-tag [status]="content.status" />
        </li>
      }
    </ul>
  `,
  styles: `
    ul {
      margin: 16px 0 0;
      padding: 0;
      border: 1px solid var(--mat-sys-outline-variant);
      border-radius: 8px;
    }

    li {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: 16px;
      padding: 12px 16px;
      overflow-wrap: anywhere;
    }

    li + li {
      border-block-start: 1px solid var(--mat-sys-surface-variant);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LearnersContentListComponent {
  /**
   * Rows are tracked by their index, so items need no id and may occur twice. Modules fit in once
   * their code is renamed to externalId.
   */
  readonly learningContents =
    input.required<readonly { externalId?: string; title: string; status: ContentStatus | ModuleStatus }[]>();

  /**
   * A template reaches only members of its class, not imported functions.
   */
  protected readonly codedTitle = codedTitle;
}
