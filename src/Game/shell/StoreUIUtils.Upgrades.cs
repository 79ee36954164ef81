/*
 * Writes the text that tells players what a station or supply upgrade brings, by comparing levels
 * and naming what differs. When two station levels are compared, the kinds of change are tried in
 * a fixed order: instant coins or hearts, multipliers, payout, and at last the combo of speed,
 * duration and capacity. The combo methods make one line per difference, and JoinLines drops the
 * empty ones. A missing label, or a missing current level, leaves the text as it was.
 */
using System.Text;
using Marrowick.Engine;

namespace Marrowick.Game;

public static partial class StoreUIUtils
{
    /// <summary>One line per improvement of a station: speed, duration or capacity.</summary>
    public static string FormatComboUpgradeDetail(StationLevel currentStationLevel, StationLevel nextStationLevel)
    {
        var (now, next) = (currentStationLevel, nextStationLevel);
        // Each argument is a writer for one line, or null for no line. If processing goes from
        // 5000 to 4000, maximum capacity from 2 to 3 and the next initial capacity is 1, the
        // speed, capacity and "starts with" writers run. A changed initial capacity gets its own
        // capacity line only while the maximum stays the same. A next destruction time of 0 gives
        // no duration line, even if the current level has one.
        return JoinLines(
            now.processingTimeInMilliseconds == next.processingTimeInMilliseconds
                ? null
                : sb => FormatSpeedUpgradeDetail(
                    sb, now.processingTimeInMilliseconds, next.processingTimeInMilliseconds),
            next.destructionTimeInMilliseconds == 0
                || now.destructionTimeInMilliseconds == next.destructionTimeInMilliseconds
                ? null
                : sb => FormatDestructionSpeedUpgradeDetail(
                    sb, now.destructionTimeInMilliseconds, next.destructionTimeInMilliseconds),
            now.maxCapacity != next.maxCapacity
                ? sb => FormatCapacityUpgradeDetail(sb, now.maxCapacity, next.maxCapacity)
                : now.initialCapacity != next.initialCapacity
                    ? sb => FormatCapacityUpgradeDetail(sb, now.initialCapacity, next.initialCapacity)
                    : null,
            // Otherwise players expect a larger stand to begin with more.
            now.maxCapacity != next.maxCapacity && next.initialCapacity > 0 && next.initialCapacity < next.maxCapacity
                ? sb => sb.Append(
                    StringManager.Instance.GetString("VenueStore:UpgradeDetail:StartsWith", next.initialCapacity))
                : null);
    }

    /// <summary>One line per improvement of the last level over the previous one.</summary>
    public static string FormatComboFullyUpgradedDetail(
        StationLevel currentStationLevel, StationLevel previousStationLevel)
    {
        var (now, before) = (currentStationLevel, previousStationLevel);
        // Mirrors FormatComboUpgradeDetail but looks backwards: the earlier level only decides
        // which lines appear, and the values written are those already reached. There is no
        // "starts with" line here.
        return JoinLines(
            now.processingTimeInMilliseconds == before.processingTimeInMilliseconds
                ? null
                : sb => FormatSpeedFullUpgradeIconDetail(sb, now.processingTimeInMilliseconds),
            now.destructionTimeInMilliseconds == 0
                || now.destructionTimeInMilliseconds == before.destructionTimeInMilliseconds
                ? null
                : sb => FormatDestructionSpeedDetail(sb, now.destructionTimeInMilliseconds),
            now.maxCapacity != before.maxCapacity ? sb => FormatCapacityFullUpgradeDetail(sb, now.maxCapacity)
                : now.initialCapacity != before.initialCapacity
                    ? sb => FormatCapacityFullUpgradeDetail(sb, now.initialCapacity)
                    : null);
    }

    /// <summary>Describes the improvements of the next level, or those of the last one when there is no next.</summary>
    public static void PopulateStationUpgradeProgressText(
        Label? progressText, StationLevel? previousStationLevel, StationLevel? currentStationLevel,
        StationLevel? nextStationLevel)
    {
        if (progressText == null)
            return;
        // This call writes the whole text when there is no next level. The guard below then
        // returns, because nextStationLevel is null, so the text is not overwritten.
        if (previousStationLevel is not null && nextStationLevel is null)
            PopulateStationCurrentUpgradeProgressText(progressText, previousStationLevel, currentStationLevel);
        if (currentStationLevel is not { } now || nextStationLevel is not { } next)
            return;
        // The first kind of change that applies decides the text, and only the instant gain is
        // combined with the combo lines. A level that changes both payout and speed therefore
        // mentions the payout alone.
        progressText.Text = ChangesInstantGain(now, next)
            ? JoinLines(
                FormatGoldUpgradeDetail(now.instantCoins, next.instantCoins),
                FormatHappinessUpgradeDetail(now.instantHearts, next.instantHearts, Hearts),
                FormatComboUpgradeDetail(now, next))
            : ChangesMultipliers(now, next)
                ? FormatCoinHeartMultiplierFullUpgradeDetail(
                    Percent(now.coinMultiplier), Percent(next.coinMultiplier),
                    Percent(now.heartMultiplier), Percent(next.heartMultiplier))
            : now.payout != next.payout ? FormatSeatUpgradeDetail(now.payout, next.payout)
            : FormatComboUpgradeDetail(now, next);
    }

    public static void PopulateStationCurrentUpgradeProgressText(
        Label? progressText, StationLevel? previousStationLevel, StationLevel? currentStationLevel)
    {
        // A first level has no predecessor to compare with, so its label keeps its text.
        if (progressText == null || previousStationLevel is not { } before || currentStationLevel is not { } now)
            return;
        // Mind the order of arguments: the Changes methods take the earlier level first,
        // FormatComboFullyUpgradedDetail the current one. Percent turns a multiplier of 1.15,
        // which a float holds as slightly less, into 15 rather than 14.
        progressText.Text = ChangesInstantGain(before, now)
            ? JoinLines(
                FormatGoldFullUpgradeDetail(now.instantCoins), FormatHappinessDetail(now.instantHearts),
                FormatComboFullyUpgradedDetail(now, before))
            : ChangesMultipliers(before, now)
                ? FormatCoinHeartMultiplierFullDetail(Percent(now.coinMultiplier), Percent(now.heartMultiplier))
            : before.payout != now.payout ? FormatGoldPayout(now.payout)
            : FormatComboFullyUpgradedDetail(now, before);
    }

    public static void PopulateStationFullUpgradeProgressText(Label? progressText, StationLevel? currentStationLevel)
    {
        if (progressText == null || currentStationLevel is not { } now)
            return;
        // Only one level is known here, so the arms test for values that are set, not for
        // differences, and the first match wins. A payout of 0 with a processing time of 3000 and
        // a capacity of 0 reaches the speed arm. Multipliers of 1.2 and 1 do not fit the first
        // arm, since both must exceed 1. The last arm takes whatever is left.
        progressText.Text = now switch
        {
            { coinMultiplier: > 1, heartMultiplier: > 1 } =>
                FormatCoinHeartMultiplierFullDetail(Percent(now.coinMultiplier), Percent(now.heartMultiplier)),
            { payout: not 0 } => FormatGoldFullUpgradeDetail(now.payout),
            { processingTimeInMilliseconds: not 0, maxCapacity: not 0 } =>
                FormatUtilityFullUpgradeDetail(now.processingTimeInMilliseconds, now.maxCapacity),
            { processingTimeInMilliseconds: not 0 } => FormatSpeedFullUpgradeDetail(now.processingTimeInMilliseconds),
            _ => FormatCapacityFullUpgradeDetail(now.maxCapacity),
        };
    }

    public static void PopulateSupplyUpgradeProgressText(
        Label? progressText, SupplyLevel? currentSupplyLevel, SupplyLevel? nextSupplyLevel)
    {
        if (progressText == null || currentSupplyLevel is not { } now)
            return;
        if (nextSupplyLevel is not { } next)
        {
            // With no next level there is nothing to compare, so the payout reached is shown.
            progressText.Text = FormatGoldPayout(now.payout);
            return;
        }
        // A changed payout hides changes of instant hearts and coins; these are compared only when
        // the payout stays the same.
        progressText.Text = now.payout != next.payout
            ? FormatGoldUpgradeDetail(now.payout, next.payout)
            : JoinLines(
                FormatHappinessUpgradeDetail(now.instantHearts, next.instantHearts, Hearts),
                FormatGoldUpgradeDetail(now.instantCoins, next.instantCoins));
        // The label has already been emptied at this point; the log entry names both levels so
        // that the pair can be found in the configuration.
        if (progressText.Text.Length == 0)
            DebugUtils.LogError(
                "Supply upgrade doesn't appear to change progress text. "
                + $"currentStationLevel={now} nextStationLevel={next}");
    }

    public static void PopulateSupplyFullUpgradeProgressText(Label? progressText, SupplyLevel? currentSupplyLevel)
    {
        if (progressText == null || currentSupplyLevel is not { } now)
            return;
        // Either instant value being set is enough to choose the instant text; the payout is shown
        // only when both are 0.
        progressText.Text = now is { instantCoins: 0, instantHearts: 0 }
            ? FormatGoldFullUpgradeDetail(now.payout)
            : FormatInstantCoinsHeartsFullUpgradeDetail(now.instantCoins, now.instantHearts);
    }

    /// <summary>
    /// Both multipliers must differ. If coins go from 1.1 to 1.2 while hearts stay at 1.1, the
    /// result is false and PopulateStationUpgradeProgressText goes on to the payout.
    /// </summary>
    internal static bool ChangesMultipliers(StationLevel from, StationLevel to) =>
        Math.Abs(from.coinMultiplier - to.coinMultiplier) > float.Epsilon
        && Math.Abs(from.heartMultiplier - to.heartMultiplier) > float.Epsilon;

    private static bool ChangesInstantGain(StationLevel from, StationLevel to) =>
        from.instantCoins != to.instantCoins || from.instantHearts != to.instantHearts;

    /// <summary>Bonus of a multiplier in percent. Tolerates rounding errors below the intended value.</summary>
    private static int Percent(float multiplier) => (int)(((double)multiplier - 1) * 100 + 0.0001);

    /// <summary>
    /// Empty entries are removed before joining, so a missing line leaves no blank row, and no
    /// lines at all give an empty string.
    /// </summary>
    private static string JoinLines(params string[] lines) =>
        string.Join('\n', lines.Where(static line => line.Length > 0));

    private static string JoinLines(params Action<StringBuilder>?[] lines) =>
        JoinLines(Array.ConvertAll(lines, static write =>
        {
            // Each writer gets a builder of its own, so one that is null or appends nothing yields
            // an empty string that the other overload can drop.
            var sb = new StringBuilder();
            write?.Invoke(sb);
            return sb.ToString();
        }));
}
