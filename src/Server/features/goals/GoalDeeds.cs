/*
 * Turns game events into progress on daily goals. Each counting listener hands DailyGoals.Count a
 * function that says by how much the event advances a given wish, with 0 for no effect.
 * DailyGoals.Count calls it for open goals and also for possible types and subjects, to remember
 * the day's deeds for goals that appear later. The functions therefore have to be free of side
 * effects and to handle RefId 0, which accepts any subject.
 */
namespace Marrowick.Server;

/// <summary>Counts the player's actions for the goals of the day.</summary>
internal static class GoalDeeds
{
    private const int StarCurrency = 7;

    /// <summary>Counts won and lost shifts.</summary>
    [Listener]
    public static void Count(Turn turn, LevelFinished shift)
    {
        // If dish 9 replaces dish 5 and is served three times, dishes holds both (9, 3) and (5,
        // 3), so a goal about either one finds it. Goals about any dish use SuppliesServed
        // instead, which would otherwise count these servings twice.
        var (level, deeds) = (shift.Level, shift.Result.Deeds);
        var (isKitchen, table) = (Kitchens.Has(turn.Rules, level), turn.Rules.Get<PartyTable>());
        var replacements = turn.Rules.Get<LevelTable>().FindChapter(level)?.SupplySwaps ?? [];
        // A replacement counts as what it stands for.
        var dishes = deeds.SuppliesServed.Concat(replacements.Select(swap =>
            KeyValuePair.Create(swap.Id, deeds.SuppliesServed.GetValueOrDefault(swap.SwapId))));
        // The order of the serveSupply cases matters, as the first match wins: a certain recipe in
        // a kitchen, a certain dish elsewhere, then any dish. A kitchen shift with 40 project
        // points and 300 coins advances a coin goal about that venue by 40, but one about any
        // venue by 300.
        DailyGoals.Count(turn, goal => goal.Type switch
        {
            "colorMatchCustomer" => deeds.GuestsMatched.Values.Sum(),
            "earnCoinsInVenue" => IsAbout(goal, level.VenueId)
                ? isKitchen && goal.RefId != 0 ? shift.Result.ProjectPoints : shift.Result.Coins
                : 0,
            "playEventLevel" => turn.Rules.Get<LevelTable>().IsOfEvent(level) ? 1 : 0,
            "serveCharacter" => CountOf(deeds.GuestsServed, goal),
            "serveMaxHappinessCustomers" => deeds.GuestsDelighted.Values.Sum(),
            // In kitchens, recipes are also served as parts of others.
            "serveSupply" when isKitchen && goal.RefId != 0 => deeds.SuppliesServed
                .Where(dish => table.Contains(dish.Key, goal.RefId)).Sum(dish => dish.Value),
            "serveSupply" when goal.RefId != 0 => table.CountServed(dishes, goal.RefId),
            "serveSupply" => CountOf(deeds.SuppliesServed, goal),
            "triggerBriskoMode" => deeds.BriskoModes,
            "useBoost" or "usePercentOfBoost" or "usePercentOfPreGameBoost" or "usePercentOfMicroBoost" =>
                CountOf(deeds.BoostsUsed, goal),
            _ => 0,
        });
        // This has to follow the counting, because a changed goal begins with the day's remembered
        // deeds. With a target of 5, 4 done before and 3 in this shift, it begins at 7 of 10.
        DailyGoals.FollowStory(turn);
    }

    /// <summary>A prepared player has won the levels on earlier days.</summary>
    [Listener]
    public static void Forget(Turn turn, PlayerPrepared prepared)
    {
        // Otherwise new goals would take the prepared wins for deeds of today, and begin with
        // progress or a raised target.
        if (prepared.IsNew)
            turn.State<GoalState>().Done = new();
    }

    [Listener]
    public static void Count(Turn turn, ItemReceived received)
    {
        if (received.Item is { Type: "currency", RefId: StarCurrency })
            DailyGoals.Count(turn, goal => goal.Type == "earnStars" ? received.Item.Quantity : 0);
    }

    /// <summary>
    /// Advances by the number of stars paid, summed over the costs; a payment without stars gives 0
    /// and changes no goal.
    /// </summary>
    [Listener]
    public static void Count(Turn turn, ItemsPaid paid)
    {
        var stars = paid.Costs.Where(cost => cost is { Type: "currency", RefId: StarCurrency }).Sum(cost => cost.Quantity);
        DailyGoals.Count(turn, goal => goal.Type == "spendPercentOfStars" ? stars : 0);
    }

    [Listener]
    public static void Count(Turn turn, Upgraded upgraded)
    {
        // An upgrade counts for buyUpgrades whatever it is, but for a level goal only if both kind
        // and subject match. Kitchen sets are left out unless the upgraded thing belongs to the
        // first kitchen.
        var sort = upgraded.Kind == UpgradeKind.Supply ? "levelSupply" : "levelStation";
        var kitchen = Kitchens.FindFirst(turn.Rules).VenueId;
        DailyGoals.Count(
            turn,
            goal => goal.Type == "buyUpgrades" || goal.Type == sort && IsAbout(goal, upgraded.Id) ? 1 : 0,
            isForKitchens: Upgrades.ThingsOf(turn, kitchen, upgraded.Kind).Any(thing => thing.Id == upgraded.Id));
    }

    /// <summary>The same store sells these.</summary>
    [Listener]
    public static void Count(Turn turn, LoyaltyRaised raised) =>
        DailyGoals.Count(turn, static goal => goal.Type == "buyUpgrades" ? 1 : 0);

    /// <summary>A new recipe comes from the kitchen's upgrades, and looks like one: it begins at level 1.</summary>
    [Listener]
    public static void Count(Turn turn, RecipeLearned recipe) => DailyGoals.Count(
        turn,
        goal => goal.Type is "unlockSupply" or "buyUpgrades" || goal.Type == "levelSupply" && IsAbout(goal, recipe.SupplyId)
            ? 1
            : 0);

    [Listener]
    public static void Count(Turn turn, CharacterLevelled levelled) => DailyGoals.Count(
        turn, goal => goal.Type == "levelCharacter" && IsAbout(goal, levelled.CharacterId) ? 1 : 0);

    [Listener]
    public static void Count(Turn turn, LookBought bought) => DailyGoals.Count(
        turn, goal => goal.Type == "changeMapItem" && IsAbout(goal, bought.ItemId) ? 1 : 0);

    /// <summary>
    /// Only packages on the daily deals tile count; other purchases give 0.
    /// </summary>
    [Listener]
    public static void Count(Turn turn, PackageBought bought) => DailyGoals.Count(turn, goal =>
        goal.Type == "purchaseDailyDeal" && bought.Package.Terms.Tile == DailyDeals.Tile && IsAbout(goal, bought.Package.Id)
            ? 1
            : 0);

    private static bool IsAbout(GoalTable.Wish goal, int id) => goal.RefId == 0 || goal.RefId == id;

    /// <summary>
    /// With counts of 2 for id 3 and 5 for id 8, RefId 0 gives 7, RefId 8 gives 5 and an id without
    /// an entry gives 0.
    /// </summary>
    private static int CountOf(IReadOnlyDictionary<int, int> counts, GoalTable.Wish goal) =>
        goal.RefId == 0 ? counts.Values.Sum() : counts.GetValueOrDefault(goal.RefId);
}
