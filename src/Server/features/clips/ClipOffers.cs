using System.Globalization;

namespace Marrowick.Server;

/// <summary>Which rewards the game may ask for, and where.</summary>
internal static class ClipOffers
{
    /// <summary>Its type, and what all its clips are counted as.</summary>
    public const string OfferWall = "offerWall";

    /// <summary>Where something lost may go on.</summary>
    public const string Continue = "cooking_continue";

    private const string Rewarded = "rewardedInterstitial";
    private const string RewardPrefix = "rewarditem_";

    private const int Pearl = 100;
    private const int Coins = 101;
    private const int Energy = 102;
    private const int ContinueTicket = 6181;
    private const int WallCoins = 1000;
    private const int MailboxPearl = 10955;

    /// <summary>Those of developers' tools. They are always there, and count for nothing.</summary>
    private static readonly string[] s_TestPlacements = ["cheats", "test", "max_debugger"];

    /// <summary>Null when such a clip pays nothing.</summary>
    /// <param name="customData">As in "rewardId rewarditem_102 quantity 1". The offer wall needs none.</param>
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
