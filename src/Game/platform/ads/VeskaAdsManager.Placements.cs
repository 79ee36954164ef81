/*
 * Decides whether an ad may be shown at a placement, and keeps the counts this rests on.
 * AdAllowedForPlacement compares the stored count, day and time of the last ad with the limits
 * from GetLimits; AdShownForPlacement updates them and has to be called for each ad that is to
 * count. They are stored in the preferences, by placement, and so outlast the object. Placement
 * strings without limits of their own draw on the shared DailyRewardedAdsRemaining instead.
 */
using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Limits for ads at each placement. Days are server days in UTC.</remarks>
public sealed partial class VeskaAdsManager
{
    /// <summary>
    /// These endings follow the placement's enum name: the count for the map is stored under
    /// "kAdPlacementMap_CurDailyAds".
    /// </summary>
    private const string CurDailyAdsKey = "_CurDailyAds";
    private const string LastAdDayKey = "_LastAdDay";
    private const string LastRewardTicksKey = "_LastRewardTicks";

    /// <summary>
    /// Member names are part of the stored keys, so renaming one loses its count and restarts its
    /// cooldown.
    /// </summary>
    public enum AdPlacement
    {
        /// <summary>Has no limits of its own.</summary>
        kAdPlacementUndefined,
        kAdPlacementGlobalStore,
        kAdPlacementGlobalStoreSlot,
        kAdPlacementLevelEnd,
        kAdPlacementOutOfSupplies,
        kAdPlacementCookingContinue,
        kAdPlacementLevelIntro,
        kAdPlacementMap,
    }

    public enum AdPermission
    {
        kAdPermission_Allowed,
        kAdPermission_NotAllowedCooldown,
        /// <summary>
        /// Also returned while rewarded ads are still locked for the player.
        /// </summary>
        kAdPermission_NotAllowedLimit,
    }

    private static bool AreRewardedAdsUnlocked =>
        FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.AdQuests);

    /// <summary>
    /// Null when the configuration is not loaded or has no ad of this type; GetLimits then uses 0
    /// for both values.
    /// </summary>
    private static AdRewardConfig? StoreSlotAd => StaticConfigController.InstanceOrNull?.Config?.adRewardData.Values
        .FirstOrDefault(static ad => ad.adRewardType == AdRewardConfig.AdRewardType.globalStore);

    /// <summary>
    /// Unknown strings become kAdPlacementUndefined, which SharesAllowance takes as a sign of the
    /// shared allowance. Adding a string here therefore also takes that placement out of the
    /// allowance.
    /// </summary>
    public AdPlacement GetPlacementTypeForPlacementString(string placement) => placement switch
    {
        "global_store_no_purchase" => AdPlacement.kAdPlacementGlobalStore,
        "global_store_slot" => AdPlacement.kAdPlacementGlobalStoreSlot,
        "level_finish" => AdPlacement.kAdPlacementLevelEnd,
        "energy_refill" => AdPlacement.kAdPlacementOutOfSupplies,
        "cooking_continue" => AdPlacement.kAdPlacementCookingContinue,
        IntroPlacement => AdPlacement.kAdPlacementLevelIntro,
        "map_rva" => AdPlacement.kAdPlacementMap,
        _ => AdPlacement.kAdPlacementUndefined,
    };

    public void ShowAdLimitPopup() => ShowPopup("Ad:DailyLimit:Title", "Ad:DailyLimit:Message");

    public void ShowAdCooldownPopup() => ShowPopup("Ad:CooldownLimit:Title", "Ad:CooldownLimit:Message");

    /// <summary>
    /// Returns whether ads with a reward remain today. Placements with a limit of their own do not share the daily allowance.
    /// </summary>
    public bool AreRewardedAdsLeft(string placement) =>
        SharesAllowance(placement) ? DailyRewardedAdsRemaining > 0 : AreRewardedAdsUnlocked;

    /// <summary>
    /// Tests the unlocked feature first, then the day's limit, then the cooldown, so a placement
    /// that fails both of the last two reports the limit.
    /// </summary>
    public AdPermission AdAllowedForPlacement(AdPlacement placement)
    {
        // The level intro is exempt from the unlocking, as its limits are those for interstitial
        // ads, not rewarded ones.
        if (placement != AdPlacement.kAdPlacementLevelIntro && !AreRewardedAdsUnlocked)
            return AdPermission.kAdPermission_NotAllowedLimit;
        var now = ServerTimeController.Instance.GetServerDateTime();
        var (limit, cooldownInHours) = GetLimits(placement);
        // With a limit of 3, a stored count of 3 refuses the ad today, but not tomorrow, when the
        // stored day no longer matches. Without a stored count the pattern fails and the cooldown
        // decides.
        if (ReadCount(placement) is var (count, day) && (limit == 0 || day == GetDay(now) && count >= limit))
            return AdPermission.kAdPermission_NotAllowedLimit;
        // Missing or unreadable text means no cooldown. Otherwise the ticks since the last ad are
        // turned into hours: with a cooldown of 0.5, an ad 20 minutes ago gives about 0.33 and
        // still blocks, while one 30 minutes ago does not.
        var isResting =
            long.TryParse(
                Runtime.Preferences.GetText($"{placement}{LastRewardTicksKey}"),
                NumberStyles.AllowLeadingSign,
                CultureInfo.InvariantCulture,
                out var last)
            && cooldownInHours > (now.Ticks - last) / (float)TimeSpan.TicksPerHour;
        return isResting ? AdPermission.kAdPermission_NotAllowedCooldown : AdPermission.kAdPermission_Allowed;
    }

    public void AdShownForPlacement(AdPlacement placement)
    {
        var now = ServerTimeController.Instance.GetServerDateTime();
        var today = GetDay(now);
        // A count from another day starts over: 4 stored yesterday becomes 1 with this ad, 4
        // stored today becomes 5.
        var count = ReadCount(placement) is var (known, day) && day == today ? known : 0;
        Runtime.Preferences.SetInteger($"{placement}{CurDailyAdsKey}", count + 1);
        Runtime.Preferences.SetInteger($"{placement}{LastAdDayKey}", today);
        // Stored as text because ticks are far too large for an integer preference. This also
        // starts the cooldown.
        Runtime.Preferences.SetText(
            $"{placement}{LastRewardTicksKey}", now.Ticks.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// The mailbox has to be excluded by name, whatever its string maps to.
    /// </summary>
    private bool SharesAllowance(string placement) =>
        placement != InboxManager.MailboxAdPlacement
        && GetPlacementTypeForPlacementString(placement) == AdPlacement.kAdPlacementUndefined;

    /// <summary>Returns the number of ads on the last day that had any, or null when there was none.</summary>
    private static (int Count, int Day)? ReadCount(AdPlacement placement)
    {
        // Both keys must be present, as a count means nothing without its day.
        var (countKey, dayKey) = ($"{placement}{CurDailyAdsKey}", $"{placement}{LastAdDayKey}");
        return Runtime.Preferences.Has(countKey) && Runtime.Preferences.Has(dayKey)
            ? (Runtime.Preferences.GetInteger(countKey), Runtime.Preferences.GetInteger(dayKey))
            : null;
    }

    /// <summary>
    /// Counts whole days since the start of year 1, so the number changes at midnight of the given
    /// time; 36 hours give 1. The result fits an int for any DateTime.
    /// </summary>
    private static int GetDay(DateTime time) => (int)(time.Ticks / TimeSpan.TicksPerDay);

    /// <summary>
    /// Gives 0 for both values when the constants are not loaded or the placement has no limits.
    /// The store slot is set in minutes, and dividing by 60f keeps the fraction: 90 minutes become
    /// 1.5 hours.
    /// </summary>
    private static (int PerDay, float CooldownInHours) GetLimits(AdPlacement placement) =>
        Constants is not { } constants ? default : placement switch
        {
            AdPlacement.kAdPlacementGlobalStore =>
                (constants.rewardedAdsGlobalStorePerDay, constants.rewardedAdsGlobalStoreCooldownInHours),
            AdPlacement.kAdPlacementGlobalStoreSlot =>
                (StoreSlotAd?.dailyLimit ?? 0, (StoreSlotAd?.cooldownMinutes ?? 0) / 60f),
            AdPlacement.kAdPlacementLevelEnd =>
                (constants.rewardedAdsLevelEndPerDay, constants.rewardedAdsLevelEndCooldownInHours),
            AdPlacement.kAdPlacementOutOfSupplies =>
                (constants.rewardedAdsSuppliesRefillPerDay, constants.rewardedAdsSuppliesRefillCooldownInHours),
            AdPlacement.kAdPlacementCookingContinue =>
                (constants.rewardedAdsCookingContinuePerDay, constants.rewardedAdsCookingContinueCooldownInHours),
            AdPlacement.kAdPlacementLevelIntro =>
                (constants.dailyInterstitialLimit, constants.interstitialCooldownDurationInHours),
            AdPlacement.kAdPlacementMap => (constants.mapRVALimitPerDay, constants.mapRVACooldownDurationInHours),
            _ => default,
        };

    /// <summary>All parameters are text ids.</summary>
    private static void ShowPopup(string title, string message, string button = "", string sound = NegativeSound)
    {
        // An empty sound id shows the popup silently.
        if (sound.Length > 0)
            AudioManager.Instance.PlaySound(sound);
        SceneUtils.DisplayGenericMessagePopup(
            StringManager.Instance.GetString(title),
            StringManager.Instance.GetString(message),
            StringManager.Instance.GetStringOrEmpty(button));
    }
}
