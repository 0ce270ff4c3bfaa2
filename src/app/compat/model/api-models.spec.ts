/*
 * Checks, through `memberName`, that wire values lead back to the right member of an enum, and
 * that a value outside the enum yields undefined.
 */
import { NotificationDTO } from '@app/api/model/notification-dto';
import { ApiModels } from './api-models.data';
import { memberName } from './member-name';

describe('The enums of the older pages', () => {
  const { UserProfileDTO, PermissionDTO, QuizImportErrorDTO, LearningCourseImportErrorDTO } = ApiModels;

  // The second row lacks the 'ROLE_' prefix, and the last uses an error that the quiz import has
  // and the course import has not, so neither finds a member.
  it.each<[string, string | undefined, Record<string, string>]>([
    ['ROLE_GUEST_USER', 'GUEST_USER', UserProfileDTO.RoleEnum],
    ['GUEST_USER', undefined, UserProfileDTO.RoleEnum],
    ['NEW_ALERT', 'ALERT', NotificationDTO.TypeEnum],
    ['manage:reports_teams', 'managereports_teams', PermissionDTO.PredicateEnum],
    ['ERROR_FILE_UPLOAD_FAILED', 'FILE_UPLOAD_FAILED', QuizImportErrorDTO.ErrorEnum],
    ['ERROR_FILE_UPLOAD_FAILED', undefined, LearningCourseImportErrorDTO.ErrorEnum],
  ])('read the wire value %s as the member %s', (value, name, members) => {
    expect(memberName(members, value)).toBe(name);
  });
});
