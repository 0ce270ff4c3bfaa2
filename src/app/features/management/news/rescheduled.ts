import { NewsDTO } from '@app/api/model/news-dto';
import { NewsMessageDTO } from '@app/api/model/news-message-dto';

/** A post with another time. The server takes the whole post, so all else is sent as it is. */
export function rescheduled(post: NewsDTO, time: Date): NewsMessageDTO {
  const { messageType, title, message, tags, commentsDisabled, markAsReadEnabled } = post;
  const { enterprise, team, teams } = post.target;
  return {
    ...{ messageType, title, message, tags, commentsDisabled, markAsReadEnabled },
    iconDTO: post.icon,
    attachedMediaDTO: post.attachedMedia,
    enterpriseIds: enterprise && [enterprise.enterpriseId],
    teamIds: team ? [team.teamId] : teams?.map(({ teamId }) => teamId),
    scheduleTimestamp: time.toISOString(),
  };
}
