/*
 * Runs the kitchen shop: Show lists what is for sale, BuyRecipe teaches the next recipe, and both
 * box calls go through BuyBox. Recipes need an event run and are capped per run, while boxes can
 * be bought without one. Showing and buying share the helpers for prices and candidates, which
 * keeps the two in agreement. CookingState holds the progress: learned recipes, boxes bought by
 * kind, and the run of the last recipe purchase. Surprise makes the same draw as a box, but costs
 * nothing and does not raise the box price.
 */
namespace Marrowick.Server;

/// <summary>Sells recipes in a fixed order, and surprise boxes that upgrade something the player owns.</summary>
internal static class KitchenStore
{
    /// <summary>
    /// CookingState has a single counter for this, so recipes bought for different kitchens in the
    /// same run count together.
    /// </summary>
    private const int RecipesPerRun = 4;

    /// <summary>Compensation when nothing can be upgraded.</summary>
    private const int SandDollarsInstead = 200;

    [Call("game/store/venue/cooking")]
    public static StoreAnswer Show(Turn turn, StoreRequest request)
    {
        var level = request.Level;
        if (!Kitchens.Has(turn.Rules, level))
            throw new RefusedException($"there is no kitchen at {level}");
        // A recipe that is blocked for this run is still listed with its price, next to the flag;
        // FindRecipePrice leaves it out.
        var next = FindNext(turn, level);
        return new StoreAnswer(
            next?.SupplyId ?? 0,
            Kitchens.FindNewest(turn, level),
            next is null ? [] : PriceOf(turn, next),
            IsBlocked(turn, level),
            FindBoxPrice(turn, UpgradeKind.Supply, level),
            FindBoxPrice(turn, UpgradeKind.Station, level),
            FindCandidates(turn, UpgradeKind.Supply, level),
            FindCandidates(turn, UpgradeKind.Station, level));
    }

    [Call("game/store/purchase/supply")]
    public static PurchaseAnswer BuyRecipe(Turn turn, RecipeRequest request)
    {
        var level = FindLevel(turn, request.VenueId, request.ChapterId);
        // FindRun also accepts a run that was on a grace period ago, so a purchase just after the
        // end still goes through.
        if (FindRun(turn, level) is not { } run)
            throw new RefusedException($"kitchen {level} is closed");
        // The requested recipe has to be the next in order. That also refuses a repeated request,
        // since a recipe just learned is no longer next.
        if (FindNext(turn, level) is not { } next || next.SupplyId != request.SupplyId || IsBlocked(turn, level))
            throw new RefusedException($"recipe {request.SupplyId} is not for sale");
        var price = PriceOf(turn, next);
        turn.Pay(price);
        var state = turn.State<CookingState>();
        // Has to run before LastRunId is overwritten: the first purchase in another run sets the
        // count to 1, and later ones add 1. In the reverse order, the old count would carry over
        // into the new run.
        state.RecipesInRun = state.LastRunId == run.Run.Id ? state.RecipesInRun + 1 : 1;
        state.LastRunId = run.Run.Id;
        // Appended at the end, because Kitchens.FindNewest takes the last entry as the newest.
        state.Recipes.Add(next.SupplyId);
        turn.Tell(new RecipeLearned(next.SupplyId));
        return new PurchaseAnswer(price);
    }

    [Call("game/venue/upgrade/supply/random")]
    public static BoxAnswer BuySupplyBox(Turn turn, BoxRequest request) => BuyBox(turn, UpgradeKind.Supply, request);

    [Call("game/venue/upgrade/station/random")]
    public static BoxAnswer BuyStationBox(Turn turn, BoxRequest request) => BuyBox(turn, UpgradeKind.Station, request);

    /// <summary>Gives a surprise upgrade.</summary>
    public static IEnumerable<ItemQuantity>? Surprise(Turn turn, UpgradeData gift)
    {
        // A gift names just a venue, so the first level of its first chapter stands for it, and
        // the draw covers what the player has in that chapter.
        var level = turn.Rules.Get<LevelTable>().FindVenue(gift.Venue) is { } venue
            ? new LevelPath(venue.Id, venue.Chapters[0].Id, venue.Chapters[0].Levels[0].Id)
            : throw new InvalidOperationException($"There is no venue {gift.Venue}.");
        // Draw does more than test: when it returns a thing, the upgrade has already been made,
        // and null tells the caller that there are no items to give.
        return Draw(turn, gift.Kind, level) is null ? [Kitchens.SandDollars(SandDollarsInstead)] : null;
    }

    /// <summary>Returns nothing when no recipe can be bought now.</summary>
    public static ItemQuantity[] FindRecipePrice(Turn turn, LevelPath level) =>
        FindNext(turn, level) is { } next && !IsBlocked(turn, level) ? PriceOf(turn, next) : [];

    /// <summary>Returns nothing when nothing can get better.</summary>
    public static ItemQuantity[] FindBoxPrice(Turn turn, UpgradeKind kind, LevelPath level)
    {
        // An empty price means that there is nothing to sell, not that the box is free; BuyBox
        // refuses on it.
        if (FindCandidates(turn, kind, level).Length == 0)
            return [];
        var prices = turn.Rules.Get<RecipeTable>().Boxes;
        var price = kind == UpgradeKind.Supply ? prices.Supply : prices.Station;
        // Each box bought raises the price for its kind, whichever kitchen it was for. With First
        // 100 and More 50, the fourth box costs 100 + 50 * 3 = 250.
        return [Kitchens.SandDollars(price.First + price.More * turn.State<CookingState>().Boxes.GetValueOrDefault(kind))];
    }

    /// <summary>Things that can be upgraded, with their remaining upgrades as weights.</summary>
    public static Candidate[] FindCandidates(Turn turn, UpgradeKind kind, LevelPath level)
    {
        var owned = kind == UpgradeKind.Supply ? Kitchens.FindSupplies(turn, level) : Kitchens.FindStations(turn, level);
        // Things without a next upgrade drop out. The weight depends on the current level alone: 3
        // at level 1, otherwise 1. Among one thing at level 1 and two at level 2, the first has a
        // chance of 3 in 5.
        return
        [
            .. from thing in Upgrades.ThingsOf(turn, level.VenueId, kind)
            where owned.Contains(thing.Id) && Upgrades.FindNext(turn, kind, thing) is not null
            let now = Upgrades.LevelOf(turn, kind, thing.Id)
            select new Candidate(new PlayerUpgrade(thing.Id, now), Weight: now == 1 ? 3 : 1),
        ];
    }

    private static BoxAnswer BuyBox(Turn turn, UpgradeKind kind, BoxRequest request)
    {
        var level = FindLevel(turn, request.VenueId, request.ChapterId);
        // Checked before paying: a price exists only if there are candidates, which is why the
        // result of Draw below is taken as not null.
        var price = FindBoxPrice(turn, kind, level);
        if (price.Length == 0)
            throw new RefusedException($"no {kind} can get better");
        turn.Pay(price);
        var boxes = turn.State<CookingState>().Boxes;
        boxes[kind] = boxes.GetValueOrDefault(kind) + 1;
        var drawn = Draw(turn, kind, level)!;
        return new BoxAnswer(price, drawn.Id, drawn.Level);
    }

    /// <returns>The upgraded thing with its new level.</returns>
    private static PlayerUpgrade? Draw(Turn turn, UpgradeKind kind, LevelPath level)
    {
        var candidates = FindCandidates(turn, kind, level);
        if (candidates.Length == 0)
            return null;
        var drawn = Chance.Pick(turn, candidates, static candidate => candidate.Weight).Object;
        // The drawn candidate still carries the level from before the upgrade, so the new one is
        // put into a copy for the answer.
        Upgrades.Raise(turn, kind, drawn.Id, drawn.Level + 1);
        return drawn with { Level = drawn.Level + 1 };
    }

    /// <summary>
    /// HasLearned is false for recipes known from the start, so without the test of CostId they
    /// would be put up for sale.
    /// </summary>
    private static RecipeRules? FindNext(Turn turn, LevelPath level) => Kitchens.FindRecipes(turn.Rules, level)
        .FirstOrDefault(recipe => recipe.CostId != 0 && !Kitchens.HasLearned(turn, recipe.SupplyId));

    private static ItemQuantity[] PriceOf(Turn turn, RecipeRules recipe) =>
        turn.Rules.Get<CostTable>().Find(recipe.CostId);

    private static bool IsBlocked(Turn turn, LevelPath level)
    {
        var state = turn.State<CookingState>();
        // The count belongs to LastRunId, so it does not block in another run. While the kitchen
        // is closed, the left side is null, which equals no id, and the result is false.
        return FindRun(turn, level)?.Run.Id == state.LastRunId && state.RecipesInRun >= RecipesPerRun;
    }

    /// <summary>Null while the kitchen is closed.</summary>
    private static EventRun? FindRun(Turn turn, LevelPath level) =>
        Events.FindAt(turn, level, turn.Now) ?? Events.FindAt(turn, level, turn.Now - Calendar.Grace);

    private static LevelPath FindLevel(Turn turn, int venueId, int chapterId)
    {
        // Level id 0 is enough to look up the chapter; the id of the chapter's first level then
        // replaces it.
        var chapter = new LevelPath(venueId, chapterId, 0);
        return Kitchens.Has(turn.Rules, chapter)
            ? chapter with { LevelId = turn.Rules.Get<LevelTable>().FindChapter(chapter)!.Levels[0].Id }
            : throw new RefusedException($"nobody cooks in chapter {chapterId} of venue {venueId}");
    }

    internal sealed record StoreRequest(LevelPath Level);

    internal sealed record RecipeRequest(int SupplyId, int VenueId, int ChapterId);

    internal sealed record BoxRequest(int VenueId, int ChapterId);

    /// <param name="SupplyId">Next recipe; 0 for none.</param>
    /// <param name="Costs">Price of the recipe. Prices are empty when there is nothing to buy.</param>
    /// <param name="WeightedSuppyUpgrades">Misspelled to match the game.</param>
    internal sealed record StoreAnswer(
        int SupplyId,
        int LastPurchasedSupplyId,
        ItemQuantity[] Costs,
        bool SupplyPurchaseBlocked,
        ItemQuantity[] SupplyUpgradeBoxCosts,
        ItemQuantity[] StationUpgradeBoxCosts,
        Candidate[] WeightedSuppyUpgrades,
        Candidate[] WeightedStationUpgrades);

    internal sealed record Candidate(PlayerUpgrade Object, int Weight);

    /// <summary>
    /// Not sealed, because BoxAnswer extends it.
    /// </summary>
    internal record PurchaseAnswer(ItemQuantity[] Costs);

    /// <param name="RefId">Id of the upgraded thing.</param>
    /// <param name="Level">Its new level.</param>
    internal sealed record BoxAnswer(ItemQuantity[] Costs, int RefId, int Level) : PurchaseAnswer(Costs);
}
