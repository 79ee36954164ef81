/*
 * Lists the supplies that a level offers, in the order in which their stations open, each with the
 * payout for the player's upgrade.
 */
namespace Marrowick.Server;

/// <summary>What can be ordered in a level, with what the player gets for it.</summary>
internal static class Menu
{
    /// <summary>What is newest stands there twice.</summary>
    public static SupplyValue[] Of(RuleBook rules, LevelPath path, Upgrade[] supplies)
    {
        var chapter = rules.FindChapter(path)!;
        // Openings compare by chapter first, then by level: a station from (1, 5) is open in (2,
        // 1), one from (2, 3) is not.
        var open = rules.Stations
            .Where(station => chapter.StationIds.Contains(station.Id))
            .Select(station => (station.Recipes, From: OpeningOf(station)))
            .Where(station => station.From.CompareTo((path.ChapterId, path.LevelId)) <= 0)
            .OrderBy(station => station.From)
            .SelectMany(station => station.Recipes)
            .Select(recipe => recipe.SupplyId)
            .Where(chapter.SupplyIds.Contains)
            .Select(id => new SupplyValue(id, ValueOf(rules, id, supplies)))
            .ToArray();
        // Needs at least one open supply, else the index throws. [4, 9] becomes [4, 9, 9].
        return [.. open, open[^1]];
    }

    private static (int Chapter, int Level) OpeningOf(StationRules station) =>
        (station.Levels[0].UnlockChapterId, station.Levels[0].UnlockLevelId);

    private static int ValueOf(RuleBook rules, int supplyId, Upgrade[] supplies)
    {
        // A supply that the player has no upgrade entry for counts as level 1.
        var level = supplies.FirstOrDefault(supply => supply.Id == supplyId)?.Level ?? 1;
        return rules.Supplies.First(supply => supply.Id == supplyId).Levels.First(row => row.Level == level).Payout;
    }
}
