namespace Marrowick.Server;

/// <summary>
/// Venues in which the player's character cooks. Stations stay covered until a recipe for them is learned.
/// </summary>
internal static class Kitchens
{
    private const string Kind = "cooking";

    private const int Currency = 15;

    /// <summary>Story level that unlocks them.</summary>
    public static readonly LevelPath Opening = new(2, 1, 6);

    /// <summary>Currency of kitchens.</summary>
    public static ItemQuantity SandDollars(int quantity) => new("currency", Currency, quantity);

    public static int CountSandDollars(Turn turn) => Inventory.Count(turn, "currency", Currency);

    public static bool Has(Rules rules, LevelPath level) => rules.Get<LevelTable>().FindChapter(level)?.Type == Kind;

    /// <summary>First kitchen level.</summary>
    public static LevelPath FindFirst(Rules rules) => (
        from venue in rules.Get<LevelTable>().Venues
        from chapter in venue.Chapters
        where chapter.Type == Kind
        select new LevelPath(venue.Id, chapter.Id, chapter.Levels[0].Id)).First();

    /// <summary>Opens kitchen levels to players who have reached <see cref="Opening"/>.</summary>
    [Listener]
    public static void Open(Turn turn, PlayerLoggedIn login) => Open(turn);

    [Listener]
    public static void Open(Turn turn, LevelFinished finished) => Open(turn);

    /// <summary>All stations of a chapter; covered ones have level 0. Empty for other venues.</summary>
    public static UnlockedStation[] DescribeStations(Turn turn, LevelPath level)
    {
        if (!Has(turn.Rules, level))
            return [];
        var (owned, chapter) = (FindStations(turn, level), turn.Rules.Get<LevelTable>().FindChapter(level)!);
        return
        [
            .. from listed in chapter.StationIds
               let id = IdSwap.Replace(listed, chapter.StationSwaps, turn.Now)
               select new UnlockedStation(
                   id, owned.Contains(id) ? Math.Max(Upgrades.LevelOf(turn, UpgradeKind.Station, id), 1) : 0),
        ];
    }

    /// <summary>Ids of the chapter's uncovered stations.</summary>
    public static int[] FindStations(Turn turn, LevelPath level)
    {
        var chapter = turn.Rules.Get<LevelTable>().FindChapter(level)!;
        var stations = Has(turn.Rules, level)
            ? FindOwn(turn, level).SelectMany(recipe => recipe.StationIds).Intersect(chapter.StationIds)
            : chapter.StationIds;
        return [.. stations.Select(id => IdSwap.Replace(id, chapter.StationSwaps, turn.Now))];
    }

    /// <summary>Ids of supplies that the player has learned there or knows from the start.</summary>
    public static int[] FindSupplies(Turn turn, LevelPath level) =>
        [.. FindOwn(turn, level).SelectMany(recipe => recipe.OtherSupplyIds.Prepend(recipe.SupplyId))];

    /// <summary>Supply id of the last bought recipe; 0 if there is none.</summary>
    public static int FindNewest(Turn turn, LevelPath level) =>
        Has(turn.Rules, level) ? turn.State<CookingState>().Recipes.LastOrDefault() : 0;

    /// <summary>Recipes in the order in which they are learned.</summary>
    public static IEnumerable<RecipeRules> FindRecipes(Rules rules, LevelPath level) =>
        rules.Get<RecipeTable>().CookingSupplyUnlocks
            .Where(recipe => (recipe.VenueId, recipe.ChapterId) == (level.VenueId, level.ChapterId))
            .OrderBy(recipe => recipe.Order);

    /// <summary>False for recipes that are known from the start.</summary>
    public static bool HasLearned(Turn turn, int supplyId)
    {
        var table = turn.Rules.Get<RecipeTable>();
        return table.HasAllRecipes
            ? Array.Exists(table.CookingSupplyUnlocks, recipe => recipe.CostId != 0 && recipe.SupplyId == supplyId)
            : turn.State<CookingState>().Recipes.Contains(supplyId);
    }

    /// <summary>Whether the player has bought a recipe. The first one is a topping.</summary>
    public static bool HasLearnedAny(Turn turn, LevelPath level) =>
        FindRecipes(turn.Rules, level).Any(recipe => recipe.CostId != 0 && HasLearned(turn, recipe.SupplyId));

    private static IEnumerable<RecipeRules> FindOwn(Turn turn, LevelPath level) =>
        FindRecipes(turn.Rules, level).Where(recipe => recipe.CostId == 0 || HasLearned(turn, recipe.SupplyId));

    private static void Open(Turn turn)
    {
        if (!Ladder.HasOpened(turn, Opening))
            return;
        foreach (var venue in turn.Rules.Get<LevelTable>().Venues)
        {
            foreach (var chapter in venue.Chapters.Where(chapter => chapter.Type == Kind))
                turn.State<LevelState>().Open(new LevelPath(venue.Id, chapter.Id, chapter.Levels[0].Id));
        }
    }

    /// <param name="Level">0 while it is covered.</param>
    internal sealed record UnlockedStation(int Id, int Level);
}
