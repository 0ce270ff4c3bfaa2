import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { selectFrontendUrl } from '@app/core/store';
import { objectAddress } from '@app/core/util/object-address';
import { MenuEntry, MenuService } from '@app/shared/dialogs/menu/menu.service';
import { injectCopyLink } from '@app/shared/layout/copy-link';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';

/** What an author does with their post. */
@Component({
  selector: 'trelva-streams-post-options-menu',
  imports: [MatIconButton, SvgIconComponent, TranslatePipe],
  template: `
    <button
      matIconButton
      type="button"
      aria-haspopup="menu"
      [attr.aria-label]="'more_actions' | translate"
      (click)="open($event)"
    >
      <trelva-svg-icon icon="more-action--medium" />
    </button>
  `,
  styles: ':host { margin-inline-end: -10px; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StreamsPostOptionsMenuComponent {
  private readonly menus = inject(MenuService);
  private readonly copyLink = injectCopyLink();
  private readonly frontendUrl = inject(Store).selectSignal(selectFrontendUrl);

  readonly streamId = input.required<number>();
  readonly postId = input.required<number>();

  readonly deletePost = output();

  protected open({ currentTarget }: Event): void {
    const [frontendUrl, streamId, postId] = [this.frontendUrl(), this.streamId(), this.postId()];
    const copy: MenuEntry = {
      text: 'copy_link',
      icon: 'copy-link--small',
      run: () => void this.copyLink(`${frontendUrl}${objectAddress('streamPost', postId, streamId)}`),
    };
    void this.menus.open(currentTarget, [
      ...(frontendUrl ? [copy] : []),
      {
        text: 'edit',
        icon: 'edit--small',
        link: ['/streams', streamId, 'posts', postId, 'edit'],
        startsGroup: !!frontendUrl,
      },
      { text: 'delete', icon: 'delete--small', isDanger: true, run: () => this.deletePost.emit() },
    ]);
  }
}
