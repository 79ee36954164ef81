using System.Globalization;

namespace Marrowick.Server;

/// <summary>Rewards for clips, by type and placement.</summary>
internal static class ClipOffers
{
    /// <summary>Type of the clips on the noticeboard, and the key under which they are counted.</summary>
    public const string OfferWall = "offerWall";

    /// <summary>Placement for continuing a lost level.</summary>
    public const string Continue = "cooking_continue";

    private const string Rewarded = "rewardedInterstitial";
    private const string RewardPrefix = "rewarditem_";

    private const int Pearl = 100;
    private const int Coins = 101;
    private const int Energy = 102;
    private const int ContinueTicket = 6181;
    private const int WallCoins = 1000;
    private const int MailboxPearl = 10955;

    /// <summary>Placements of developers' tools. Always available, and without a reward.</summary>
    private static readonly string[] s_TestPlacements = ["cheats", "test", "max_debugger"];

    /// <summary>Returns null when the clip has no reward.</summary>
    /// <param name="customData">Text such as "rewardId rewarditem_102 quantity 1". Not used by the offer wall.</param>
    public static (string CountedAs, int RewardId)? Find(string type, string placement, string? customData)
    {
        if (type == OfferWall)
            return placement is "hc" or "deeplink" ? (OfferWall, WallCoins) : null;
        if (type == Rewarded && IsTest(placement))
            return (placement, ReadReward(customData) is { } wanted && wanted is Pearl or Energy ? wanted : Coins);
        return type == Rewarded && ReadReward(customData) is { } reward && RewardsAt(placement).Contains(reward)
            ? (placement, reward)
            : null;
    }

    public static bool IsTest(string countedAs) => s_TestPlacements.Contains(countedAs);

    private static int[] RewardsAt(string placement) => placement switch
    {
        "global_store_no_purchase" or "level_finish" or "map_rva" or "deep_link" => [Pearl, Coins, Energy],
        "energy_refill" => [Energy],
        "quest" => [Coins],
        Continue => [ContinueTicket],
        MailboxClip.Placement => [MailboxPearl],
        "global_store_slot" or "daily_deals" or "ad_based_purchase" => [Pearl],
        _ => [],
    };

    private static int? ReadReward(string? customData) =>
        customData?.Split(' ') is ["rewardId", var reward, "quantity", "1"]
        && reward.StartsWith(RewardPrefix, StringComparison.Ordinal)
        && int.TryParse(reward.AsSpan(RewardPrefix.Length), NumberStyles.None, CultureInfo.InvariantCulture, out var id)
            ? id
            : null;
}
