namespace Marrowick.Game;

/// <summary>How the prizes of a leaderboard are shown.</summary>
public static class LeaderboardPrizes
{
    /// <summary>A tier that reaches as far has no end.</summary>
    private const int LastRank = 9999;

    /// <summary>The reward's own, else that of its first item.</summary>
    public static AssetInfo? GetIcon(RewardForClient? reward, string tag = "default") =>
        reward is null ? null : reward.GetIcon(tag) ?? reward.contents.FirstOrDefault()?.GetItemQuantity().GetLargeIcon();

    /// <summary>What the owner of the prize earns on top, in percent; 0 for one that brings nothing.</summary>
    public static int GetBonusPercent(RewardForClient reward) => reward.contents
        .Where(static item => item.type == AwardableItemType.MapItem)
        .Select(static item => StaticConfigController.Instance.GetMapItemPrestigeBonusPercent(item.refId))
        .FirstOrDefault();

    /// <summary>"4-10", one number, or "7+" for all others.</summary>
    public static string GetRankRange(int min, int max) =>
        min == max ? $"{min}" : max >= LastRank ? $"{min}+" : $"{min}-{max}";

    public static string GetAmount(RewardForClient reward) => reward.contents is [var only] ? $"{only.quantity}" : "1";
}
