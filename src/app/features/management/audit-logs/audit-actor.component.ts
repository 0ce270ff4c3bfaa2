/*
 * Shows the actor of an audit entry as a link with an avatar when the actor text is JSON that
 * holds an `id`, and as the bare `actorShort` otherwise. The template asks `profile`, which gets
 * the id through `idIn` and turns it into a route, so link and text follow the `entry` input
 * together.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { AuditTrailEntry } from '@app/api/model/audit-trail-entry';
import { objectAddress } from '@app/core/util/object-address';
import { AvatarComponent } from '@app/shared/people/avatar/avatar.component';

/** Who acted: a user with the way to their profile, or whatever else the server names. */
@Component({
  selector: 'trelva-audit-actor',
  imports: [AvatarComponent, RouterLink],
  template: `
    @if (profile(); as profile) {
      <a [routerLink]="profile">
        <trelva-avatar
          showText
          isTruncateText
          [logoUrl]="entry().actorAvatar?.tiny ?? entry().actorAvatar?.url"
          [titleText]="entry().actorShort"
        />
      </a>
    } @else {
      {{ entry().actorShort }}
    }
  `,
  styles:
    'a { display: block; width: fit-content; max-width: clamp(120px, 100vw - 1160px, 240px); color: inherit; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AuditActorComponent {
  readonly entry = input.required<AuditTrailEntry>();

  protected readonly profile = computed(() => {
    const actorId = idIn(this.entry().actor);
    // `== null` covers null and undefined alone, so an id of 0 still gets its link.
    return actorId == null ? undefined : objectAddress('person', actorId);
  });
}

/**
 * `{"id":7}` gives 7 and `{"type":"SYSTEM"}` gives undefined. The text `null` is valid JSON and
 * parses to null, hence the `?.`.
 */
function idIn(actor = ''): unknown {
  try {
    return (JSON.parse(actor) as { id?: unknown } | null)?.id;
  } catch {
    return undefined; // An actor that is no user may be any text.
  }
}
