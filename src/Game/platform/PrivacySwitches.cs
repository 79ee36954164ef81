using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Player's privacy settings for the device modules. All are off by default.</summary>
internal static class PrivacySwitches
{
    public const string UsageSharingKey = "usageSharing";
    public const string InternalTargetedAdsKey = "internalTargetedAds";

    public static bool UsageSharing => Runtime.Preferences.GetInteger(UsageSharingKey) != 0;

    public static bool InternalTargetedAds => Runtime.Preferences.GetInteger(InternalTargetedAdsKey) != 0;

    /// <summary>Reads the settings from a module's custom properties. Missing ones are unchanged.</summary>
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
