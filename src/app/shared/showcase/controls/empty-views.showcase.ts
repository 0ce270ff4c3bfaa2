/*
 * Shows the empty view and the info panel in fixed variants, from one with icon, title, caption
 * and button down to a bare sentence. The class is empty because the template holds all the inputs
 * as literals.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { EmptyViewComponent } from '@app/shared/feedback/empty-view.component';
import { InfoPanelComponent } from '@app/shared/feedback/info-panel.component';
import { StateComponent } from '../state.component';

/**
 * No outputs are bound, so this page itself reacts to no button. The third view leaves out
 * paddingY, unlike the first two, to show the component's own spacing.
 */
@Component({
  selector: 'trelva-empty-views-showcase',
  imports: [EmptyViewComponent, InfoPanelComponent, StateComponent],
  template: `
    <trelva-state name="with everything">
      <trelva-empty-view
        icon="illus-bell--xl.svg"
        captionTitle="No notifications yet"
        caption="What your colleagues write about you appears here."
        buttonText="Go to newsfeed"
        paddingY="none"
      />
    </trelva-state>
    <trelva-state name="a sentence, button on large screens only">
      <trelva-empty-view caption="No results" buttonText="Reset" hideButton paddingY="none" />
    </trelva-state>
    <trelva-state name="with its space">
      <trelva-empty-view icon="chat-empty-view.svg" caption="Choose a chat to read it." />
    </trelva-state>
    <trelva-state name="info panel">
      <trelva-info-panel><p style="padding: 12px 16px">This module ends in three days.</p></trelva-info-panel>
    </trelva-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class EmptyViewsShowcase {}
