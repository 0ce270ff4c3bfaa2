/** The seats of the partner chat product. */
export interface HostLicenseDetails {
  totalHostLicense: number;
  totalAssignedLicense: number;
  totalUnassignedLicense: number;
}
