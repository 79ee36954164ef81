/*
 * Builds ready-made endless levels in memory, without a parser. MockSampleForClientCheats lists
 * the cases as rows of plain values, and Sample turns each row into a full override, filling in
 * the numbering of the conditions, the instance id and the display text.
 */
namespace Marrowick.Game;

public sealed partial class InfiniteLevelOverride
{
    /// <summary>Sample data for the developer panel: three levels, each in an easy and a hard version.</summary>
    public static InfiniteLevelOverride[] MockSampleForClientCheats()
    {
        const Level.WinConditionType hearts = Level.WinConditionType.Hearts;
        const Level.WinConditionType customers = Level.WinConditionType.Customers;
        const Level.WinConditionType coins = Level.WinConditionType.Coins;
        const Level.EndConditionType seconds = Level.EndConditionType.seconds;
        const Level.EndConditionType parties = Level.EndConditionType.customers;
        return
        [
            Sample("OD2", new LevelPath(1, 3, 10), false, hearts, [4, 8, 12], 2, seconds, 143),
            Sample("OD2", new LevelPath(1, 3, 10), true, hearts, [9, 12, 26], 2, seconds, 93),
            Sample("OD1", new LevelPath(1, 3, 3), false, customers, [3], 0, parties, 4),
            Sample("OD1", new LevelPath(1, 3, 3), true, customers, [14], 0, parties, 14),
            Sample("OD1", new LevelPath(3, 1, 15), false, coins, [50, 100], 1, parties, 9),
            Sample("OD1", new LevelPath(3, 1, 15), true, coins, [99, 197], 1, seconds, 32),
        ];
    }

    /// <summary>
    /// The last argument of each win condition counts from 1, so targets [4, 8, 12] get 1, 2 and 3.
    /// The final group of the instance id has four digits each for venue, level and difficulty:
    /// venue 3, level 10, hard gives 000300100001. Because optionText is set here, ToString returns
    /// it instead of building a text.
    /// </summary>
    private static InfiniteLevelOverride Sample(
        string label, LevelPath path, bool hard, Level.WinConditionType type, int[] targets, int met,
        Level.EndConditionType endType, int endTarget) => new()
    {
        currentLevelSelection = new LevelSelection(path, Level.LevelType.infinite),
        winState = new WinState(
            [.. targets.Select((target, index) => new Level.WinCondition(type, target, 1, 0, index + 1))], met),
        endConditionType = endType,
        endConditionTarget = endTarget,
        currentLevelHard = hard,
        levelInstanceId = $"US,00000000-0000-0000-0000-{path.venueId:d4}{path.levelId:d4}{(hard ? "0001" : "0000")}",
        optionText = $"- {path} {label} {(hard ? "Hard" : "Easy")}",
    };
}
