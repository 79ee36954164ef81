namespace Marrowick.Server;

/// <summary>Counted items: currencies and everything else without a feature of its own.</summary>
internal static class Inventory
{
    [AddsTo(AnswerPart.Player)]
    public static object Describe(Turn turn) => new { Inventory = turn.State<InventoryState>().Items };

    /// <summary>Gives developers boosts to try out from the first level on.</summary>
    [Listener]
    public static void Fill(Turn turn, PlayerCreated created)
    {
        var items = turn.Rules.Get<NewPlayerTable>().NewPlayer.Inventory;
        turn.State<InventoryState>().Items = turn.Options.IsDeveloper
            ? ItemQuantity.Join([.. items, new(Boosts.Type, 1, 1), new(Boosts.Type, 2, 1)])
            : items;
    }

    /// <summary>See <see cref="Turn.Pay"/>.</summary>
    public static void Pay(Turn turn, IEnumerable<ItemQuantity> costs)
    {
        var state = turn.State<InventoryState>();
        var lines = ItemQuantity.Join(costs);
        if (!CanPay(turn, lines))
            throw new RefusedException("this cannot be paid");
        if (lines.Length == 0)
            return;
        var taken = Array.ConvertAll(lines, line => line with { Quantity = -line.Quantity });
        state.Items = ItemQuantity.Join([.. state.Items, .. taken]);
        turn.Tell(new ItemsPaid(lines));
    }

    /// <param name="costs">Joined: one entry for each type and id.</param>
    public static bool CanPay(Turn turn, ItemQuantity[] costs) => Array.TrueForAll(
        costs, line => line.Quantity >= 0 && Count(turn.State<InventoryState>(), line) >= line.Quantity);

    /// <summary>Refunds a payment of which the game never heard. No listener is called.</summary>
    public static void Return(Turn turn, ItemQuantity[] costs)
    {
        var state = turn.State<InventoryState>();
        state.Items = ItemQuantity.Join([.. state.Items, .. costs]);
    }

    /// <summary>Removes all of this item.</summary>
    /// <returns>The removed quantity.</returns>
    public static int TakeAll(Turn turn, string type, int id)
    {
        var count = Count(turn, type, id);
        var state = turn.State<InventoryState>();
        state.Items = [.. state.Items.Where(line => (line.Type, line.RefId) != (type, id))];
        return count;
    }

    [Grants("boost", "collectionRoll", "currency", "levelContinue")]
    public static IEnumerable<ItemQuantity>? Add(Turn turn, ItemQuantity item)
    {
        if (item is { Type: "currency", RefId: Episodes.AnyCurrency })
            return Episodes.Exchange(turn, item);
        var state = turn.State<InventoryState>();
        state.Items = ItemQuantity.Join([.. state.Items, item]);
        return null;
    }

    /// <summary>Unlocks a feature; further unlocks of it change nothing.</summary>
    [Grants("featureUnlock")]
    public static IEnumerable<ItemQuantity>? Unlock(Turn turn, ItemQuantity item) =>
        HasUnlocked(turn, item.RefId) ? [] : Add(turn, item with { Quantity = 1 });

    public static int Count(Turn turn, string type, int id) =>
        (int)Count(turn.State<InventoryState>(), new ItemQuantity(type, id, 0));

    /// <param name="feature">Id in the table of feature unlocks.</param>
    public static bool HasUnlocked(Turn turn, int feature) =>
        Count(turn, "featureUnlock", feature) > 0;

    private static long Count(InventoryState state, ItemQuantity sort) =>
        state.Items.Where(sort.IsOfSameSort).Sum(line => (long)line.Quantity);
}
