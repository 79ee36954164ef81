/*
 * Gives Clips the daily limit for a counting key, either fixed or from the configuration. Keys
 * without a limit, such as "quest" and "daily_deals", draw on one shared allowance: two paid
 * "quest" clips leave none for "daily_deals" that day.
 */
namespace Marrowick.Server;

/// <summary>Rewards and daily limits of clips.</summary>
internal sealed record ClipTable(ClipTable.Numbers Constants, ClipTable.AdReward[] AdRewards)
{
    /// <summary>Null when the daily limit that such placements share applies.</summary>
    public int? LimitOf(string countedAs) => countedAs switch
    {
        ClipOffers.OfferWall or MailboxClip.Placement => 1,
        "global_store_no_purchase" => Constants.RewardedAdsGlobalStorePerDay,
        "global_store_slot" => AdRewards.FirstOrDefault(ad => ad.Type == "globalStore")?.DailyLimit ?? 0,
        "level_finish" => Constants.RewardedAdsLevelEndPerDay,
        "energy_refill" => Constants.RewardedAdsSuppliesRefillPerDay,
        ClipOffers.Continue => Constants.RewardedAdsCookingContinuePerDay,
        "map_rva" => Constants.MapRVALimitPerDay,
        _ => null,
    };

    internal sealed record Numbers(
        int RewardedAdsGlobalStorePerDay,
        int RewardedAdsLevelEndPerDay,
        int RewardedAdsSuppliesRefillPerDay,
        int RewardedAdsCookingContinuePerDay,
        int MapRVALimitPerDay);

    /// <summary>
    /// Without an entry of type "globalStore", the limit of "global_store_slot" is 0 and its clips
    /// are not paid.
    /// </summary>
    internal sealed record AdReward(string Type, int DailyLimit);
}
