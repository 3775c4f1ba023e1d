export const RNVPNDetector = {
  /** A page can't see whether the phone uses a VPN. */
  isVpnActive: async () => false,
};
