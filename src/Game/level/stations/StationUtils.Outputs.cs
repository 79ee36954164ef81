/*
 * Answers which supplies a station makes, what goes into them and which station makes a given
 * supply. Most lookups go through RecipesOf, which starts from a station id, or OutputsOf, which
 * starts from a station and drops empty outputs. The methods that pick a single output differ in
 * how they treat the selected chapter, stock and supplies already lying on the station, so they
 * are not interchangeable. Searches below an entity use OutputsBelow, which takes at most one
 * supply from each station found.
 */
namespace Marrowick.Game;

/// <summary>
/// Supplies made by stations and their ingredients. Recipes with an output of 0 or less make nothing.
/// </summary>
public static partial class StationUtils
{
    public static void AddSupplyIdsForStationIdOutput(int stationId, List<int> supplyIds, bool excludesEmptyOutput) =>
        supplyIds.AddRange(GetSupplyIdsForStationIdOutput(stationId, excludesEmptyOutput));

    /// <summary>
    /// Keeps recipe order and duplicates. An unknown station gives an empty array.
    /// </summary>
    public static int[] GetSupplyIdsForStationIdOutput(int stationId, bool excludesEmptyOutput) =>
        [.. RecipesOf(stationId).Select(recipe => recipe.supplyId).Where(id => id > 0 || !excludesEmptyOutput)];

    /// <summary>
    /// Returns the output. If there are several, the last one served in the selected chapter, or else the first.
    /// </summary>
    public static Supply? GetSupplyForStationOutput(Station? station)
    {
        // The list pattern also fails for a station with no recipes, so first is set whenever the
        // code goes on.
        if (station is not { recipes: [var first, ..] recipes })
            return null;
        // With outputs 11, 12 and 13, of which the chapter serves 11 and 12, this picks 12; if it
        // serves none, it picks 11. The fallback is the first recipe even when that one makes
        // nothing, and the result is then null.
        var recipe = recipes.LastOrDefault(recipe => SupplyUtils.IsSupplyInCurrentChapter(recipe.supplyId), first);
        return recipe.supplyId > 0 ? Config.GetSupplyById(recipe.supplyId) : null;
    }

    /// <summary>
    /// Returns null, without raising anything itself, when the chosen recipe has no output;
    /// OutputsBelow filters such nulls out.
    /// </summary>
    public static Supply? GetSupplyForStationOutputOrAssert(GameEntity? stationEntity) =>
        GetSupplyForStationOutput(GetStation(stationEntity));

    /// <summary>Returns the output. If there are several, the first one served in the selected chapter.</summary>
    public static int GetFirstSupplyIdForStationOutput(Station? station)
    {
        // A lone output is returned even if the chapter does not serve it. With several, and none
        // of them served, the result is kNone, whereas GetSupplyForStationOutput falls back to the
        // first recipe. Two recipes with the same output count as several.
        int[] outputs = [.. OutputsOf(station)];
        return outputs is [var only]
            ? only
            : outputs.FirstOrDefault(SupplyUtils.IsSupplyInCurrentChapter, SupplyUtils.kNone);
    }

    /// <summary>
    /// Takes the first real output in recipe order without looking at the chapter.
    /// </summary>
    public static int GetOutputSupplyIdForStation(GameEntity stationEntity) =>
        IsOutOfStock(stationEntity)
            ? SupplyUtils.kNone
            : OutputsOf(GetStation(stationEntity)).FirstOrDefault(SupplyUtils.kNone);

    /// <summary>Returns the supply that the station would send now.</summary>
    public static int FindStationSupplyIdOrRecipeOutputId(GameEntity feederStationEntity, GameContext context)
    {
        // An empty stock or anything in flight rules out sending, even if another supply lies on
        // the station, so this has to come before the search for one.
        if (IsOutOfStock(feederStationEntity)
            || GameNodeUtils.FoundAny(feederStationEntity, context, static entity => entity.hasFlyTo))
            return SupplyUtils.kNone;
        if (SupplyUtils.FindFirstSupplyNotFlyTo(feederStationEntity, context) is { } supply)
            return supply.id;
        // No supply was found at this point. An input station that has room for one must wait
        // until it is brought, so its recipe output is not promised; other stations answer from
        // their recipes.
        return feederStationEntity.hasSupplyInputStation
            && GameNodeUtils.FoundAny(feederStationEntity, context, CouldHoldASupply)
            ? SupplyUtils.kNone
            : GetOutputSupplyIdForStation(feederStationEntity);
    }

    /// <summary>
    /// The order in which the node search finds stations decides which output wins.
    /// </summary>
    public static Supply? FindStationOutputInChildren(GameEntity rootEntity, GameContext context) =>
        OutputsBelow(rootEntity, context).FirstOrDefault();

    /// <returns>The request.</returns>
    public static GameEntity? FindRequestedStationOutputInChildren(
        GameEntity rootEntity, GameContext context, IReadOnlyList<GameEntity> requestEntities) =>
        OutputsBelow(rootEntity, context)
            .SelectMany(output => requestEntities.Where(request => EntitySupplyUtils.GetSupplyId(request) == output.id))
            .FirstOrDefault();

    /// <summary>Adds the supplies that the station makes without ingredients.</summary>
    public static void AddPrimarySupplyIdsForStationId(int stationId, List<int> supplyIds) =>
        supplyIds.AddRange(RecipesOf(stationId).Where(IsPrimary).Select(recipe => recipe.supplyId));

    /// <summary>
    /// Later recipes without ingredients are ignored.
    /// </summary>
    public static Supply? GetPrimarySupplyForStationIdOutput(int stationId) =>
        RecipesOf(stationId).FirstOrDefault(IsPrimary) is { } recipe ? Config.GetSupplyById(recipe.supplyId) : null;

    /// <summary>
    /// Joins the ingredients of all matching recipes, duplicates included: recipes 1+2 → 7 and 3 →
    /// 7 give 1, 2, 3 for output 7. The exclusion drops a whole recipe if any of its ingredients
    /// binds to a customer station, not just that ingredient.
    /// </summary>
    public static int[] GetIngredientIdsWithOutput(
        StationRecipe[] recipes, int outputId, bool excludesBindToCustomerStation) =>
    [
        .. recipes
            .Where(recipe => recipe.supplyId == outputId)
            .Where(
                recipe => !excludesBindToCustomerStation || !SupplyUtils.AnyBindToCustomerStation(recipe.ingredients))
            .SelectMany(recipe => recipe.ingredients),
    ];

    public static int[] GetIngredientIdsWithOutput(int stationId, int outputId, bool excludesBindToCustomerStation) =>
        GetIngredientIdsWithOutput(RecipesOf(stationId), outputId, excludesBindToCustomerStation);

    /// <summary>Returns ingredients of recipes without an output, such as those for cleaning.</summary>
    public static int[] GetIngredientIdsWithNoOutput(int stationId, bool excludesBindToCustomerStation) =>
        GetIngredientIdsWithOutput(stationId, 0, excludesBindToCustomerStation);

    /// <summary>
    /// Null means that the entity has no station; an empty array means that the station has no such
    /// ingredients.
    /// </summary>
    public static int[]? GetIngredientIdsWithNoOutputForStation(
        GameEntity? stationEntity, bool excludesBindToCustomerStation) =>
        GetStation(stationEntity) is { } station
            ? GetIngredientIdsWithNoOutput(station.id, excludesBindToCustomerStation)
            : null;

    public static bool HasIngredientIdsWithNoOutputForStation(GameEntity? stationEntity) =>
        GetIngredientIdsWithNoOutputForStation(stationEntity, excludesBindToCustomerStation: false) is { Length: > 0 };

    /// <summary>Returns the first station that uses the supply (input) or makes it (output); −1 for none.</summary>
    public static int GetStationIdForSupplyId(int supplyId, bool isInput) =>
        AllStations().FirstOrDefault(station => isInput
            ? station.recipes.Any(recipe => recipe.ingredients.Contains(supplyId))
            : Makes(station, supplyId))?.id ?? -1;

    public static Station? GetStationForSupplyOutput(Supply supply) =>
        AllStations().FirstOrDefault(station => Makes(station, supply.id));

    public static Station? GetHelperStationForSupplyOutputId(int outputSupplyId) =>
        AllStations().FirstOrDefault(station => IsHelperStation(station) && Makes(station, outputSupplyId));

    /// <summary>
    /// Compares ids exactly, so an id of 0 matches recipes whose output is 0.
    /// </summary>
    public static bool Makes(Station? station, int supplyId) =>
        station is not null && station.recipes.Any(recipe => recipe.supplyId == supplyId);

    /// <summary>
    /// A station without a quantity is never out of stock here, even if all its slots are empty;
    /// IsStationDepleted covers both kinds.
    /// </summary>
    public static bool IsOutOfStock(GameEntity stationEntity) =>
        stationEntity is { hasQuantity: true, quantity.amount: < 1 };

    /// <summary>
    /// Looks only at the ingredients, so a recipe with neither ingredients nor an output passes
    /// too.
    /// </summary>
    private static bool IsPrimary(StationRecipe recipe) => recipe.ingredients.Length == 0;

    /// <summary>
    /// An unknown id yields no recipes instead of null, which lets callers query the result
    /// directly.
    /// </summary>
    private static StationRecipe[] RecipesOf(int stationId) => Config.GetStationById(stationId)?.recipes ?? [];

    private static IEnumerable<int> OutputsOf(Station? station) =>
        station?.recipes.Select(recipe => recipe.supplyId).Where(id => id > 0) ?? [];

    private static IEnumerable<Supply> OutputsBelow(GameEntity root, GameContext context) =>
        GameNodeUtils.FindAlloc(root, context, IsStationConfig).Select(GetSupplyForStationOutputOrAssert)
            .OfType<Supply>();
}
