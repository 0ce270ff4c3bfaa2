/**
 * Names by their ids the users whom a chat licensing request concerns.
 */
export interface TovikChatLicensingTargetDTO {
  userIds: number[];
}
