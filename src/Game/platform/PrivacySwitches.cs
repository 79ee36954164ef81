using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What the player allows the modules of the device to write down. All is off at first.</summary>
internal static class PrivacySwitches
{
    public const string UsageSharingKey = "usageSharing";
    public const string InternalTargetedAdsKey = "internalTargetedAds";

    public static bool UsageSharing => Runtime.Preferences.GetInteger(UsageSharingKey) != 0;

    public static bool InternalTargetedAds => Runtime.Preferences.GetInteger(InternalTargetedAdsKey) != 0;

    /// <summary>Takes the switches among a module's custom properties, and leaves those that are not there.</summary>
    public static void Take(string? properties)
    {
        if (string.IsNullOrEmpty(properties))
            return;
        var values = AJson.ParseString(properties).AsDictionary();
        foreach (var key in (string[])[UsageSharingKey, InternalTargetedAdsKey])
        {
            if (values.TryGetValue(key, out var value))
                Runtime.Preferences.SetInteger(key, value.AsBoolean() ? 1 : 0);
        }
    }
}
