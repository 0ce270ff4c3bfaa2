/** ":id" stands for the object, ":parentId" for what contains it. */
const ADDRESSES = {
  post: '/home/:id',
  survey: '/home/survey/:id',
  channel: '/messages/:id',
  stream: '/streams/subscribed/category/parent/details/:id',
  streamPost: '/streams/subscribed/category/parent/details/:parentId/posts/:id',
  course: '/learn/courses/:id',
  module: '/learn/modules/:id/overview',
  section: '/learn/modules/:parentId/content?sectionId=:id',
  content: '/learn/:parentId/content/:id',
  event: '/learn/events/:id',
  reviewRequest: '/coaching/received-requests/:parentId/:id',
  review: '/coaching/reviews/:parentId/:id',
  team: '/teamProfile/:id',
  person: '/profile/:id',
};

export type ObjectKind = keyof typeof ADDRESSES;

/**
 * The page that shows an object, for all that leads to one from elsewhere: notifications, search hits,
 * taps on push messages. Where what contains the object isn't known, the page says that it's unavailable.
 */
export function objectAddress(kind: ObjectKind, id: unknown, parentId?: unknown): string {
  const address: string = ADDRESSES[kind];
  return address.includes(':parentId') && parentId == null
    ? '/error/unavailable'
    : address
        .replace(':parentId', () => encodeURIComponent(String(parentId)))
        .replace(':id', () => encodeURIComponent(String(id ?? '')));
}
