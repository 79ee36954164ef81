namespace Marrowick.Server;

/// <summary>What can be ordered in a level, with what the player gets for it.</summary>
internal static class Menu
{
    /// <summary>What is newest stands there twice.</summary>
    /// <param name="levelOfSupply">How far the player has improved it, by its id.</param>
    public static SupplyValue[] Of(PartyTable rules, ChapterRules chapter, LevelPath path, Func<int, int> levelOfSupply)
    {
        var open = rules.Stations
            .Where(station => chapter.StationIds.Contains(station.Id))
            .Select(station => (station.Recipes, From: OpeningOf(station)))
            .Where(station => station.From.CompareTo((path.ChapterId, path.LevelId)) <= 0)
            .OrderBy(station => station.From)
            .SelectMany(station => station.Recipes)
            .Select(recipe => recipe.SupplyId)
            .Where(chapter.SupplyIds.Contains)
            .Select(id => new SupplyValue(id, ValueOf(rules, id, levelOfSupply(id))))
            .ToArray();
        return [.. open, open[^1]];
    }

    private static (int Chapter, int Level) OpeningOf(StationRules station) =>
        (station.Levels[0].UnlockChapterId, station.Levels[0].UnlockLevelId);

    private static int ValueOf(PartyTable rules, int supplyId, int level) =>
        rules.Supplies.First(supply => supply.Id == supplyId).Levels.First(row => row.Level == level).Payout;
}
