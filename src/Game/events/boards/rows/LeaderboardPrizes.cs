namespace Marrowick.Game;

/// <summary>Formats the rewards of a leaderboard.</summary>
public static class LeaderboardPrizes
{
    /// <summary>A tier that reaches this rank has no end.</summary>
    private const int LastRank = 9999;

    /// <summary>Returns the reward's own icon, or else that of its first item.</summary>
    public static AssetInfo? GetIcon(RewardForClient? reward, string tag = "default") =>
        reward is null ? null : reward.GetIcon(tag) ?? reward.contents.FirstOrDefault()?.GetItemQuantity().GetLargeIcon();

    /// <summary>Returns the point bonus for the owner in percent, or 0.</summary>
    public static int GetBonusPercent(RewardForClient reward) => reward.contents
        .Where(static item => item.type == AwardableItemType.MapItem)
        .Select(static item => StaticConfigController.Instance.GetMapItemPrestigeBonusPercent(item.refId))
        .FirstOrDefault();

    /// <summary>
    /// Returns what follows the percentage, such as "pennants once you own it". Only those who have cooked in the van know
    /// its money by name.
    /// </summary>
    public static string DescribeBonus(int eventId) => LTEventUtils.GetEvent(eventId)?.type == LTEventType.cooking
        ? StringManager.Instance.GetString("Leaderboard:GrandPrize:VanBonus")
        : StringManager.Instance.GetString(
            "Leaderboard:GrandPrize:Bonus", [NIPProjectPointUtils.GetEventCurrencyName(eventId)]);

    /// <summary>Returns "4-10", a single number, or "7+" for an open end.</summary>
    public static string GetRankRange(int min, int max) =>
        min == max ? $"{min}" : max >= LastRank ? $"{min}+" : $"{min}-{max}";

    public static string GetAmount(RewardForClient reward) => reward.contents is [var only]
        ? only.GetItemQuantity().GetDurationText() ?? StringUtils.FormatNumber(only.quantity)
        : "1";
}
