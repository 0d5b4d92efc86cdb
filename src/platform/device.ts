interface UserAgentData {
  getHighEntropyValues: (
    hints: readonly string[],
  ) => Promise<{ platform: string; model?: string; platformVersion?: string }>;
}

/** The model of the device and its system, such as "Pixel 8" and "Android 16", as far as the browser tells them. */
export async function deviceDetails(): Promise<readonly string[]> {
  const { userAgentData } = navigator as { userAgentData?: UserAgentData };
  if (!userAgentData) return [];
  const hints = ['model', 'platformVersion'];
  const { platform, model = '', platformVersion = '' } = await userAgentData.getHighEntropyValues(hints);
  // Only phones have a model, and only theirs is the number that people know: Windows 11 calls itself 15.
  return model ? [model, `${platform} ${Number.parseInt(platformVersion, 10) || ''}`.trim()] : [platform];
}
