/*
 * Sells random draws without repeats and tells the game how each collection stands. Roll checks
 * that the collection can be drawn from, takes a free roll or pearls, picks an entry, records it,
 * then grants the item and tells listeners. CollectionState holds what was drawn and how many
 * rolls were free; completeness, ownership and price are computed from it on demand. Roll
 * therefore has to set the price before it records the draw, and describe the collection
 * afterwards. Show and IsOffered work from the same state and table.
 */
namespace Marrowick.Server;

/// <summary>Draws from collections, and their prices.</summary>
internal static class Collections
{
    /// <summary>
    /// Item type of a free roll. The RefId of such an item is the id of its collection, so a roll
    /// for one collection cannot pay for another.
    /// </summary>
    private const string RollType = "collectionRoll";

    /// <summary>Id of the feature unlock.</summary>
    private const int Feature = 27;

    // In pearls.
    private const int FirstPrice = 10;
    private const int PriceIncrease = 2;

    /// <summary>Discount on Saturdays and Sundays, in percent.</summary>
    private const int WeekendDiscount = 20;

    [Call("game/store/collections")]
    public static StatusesAnswer Show(Turn turn) => new(DescribeAll(turn));

    /// <summary>Uses a free roll if the player has one.</summary>
    [Call("game/store/collection/roll")]
    public static RollAnswer Roll(Turn turn, RollRequest request)
    {
        var collection = turn.Rules.Get<CollectionTable>().Find(request.CollectionId)
            ?? throw new RefusedException($"there is no collection {request.CollectionId}");
        // Collections that have just ended still count, because the game may still show them.
        var before = turn.Now - Calendar.Grace;
        // Completeness looks at collectibles alone, so getting past this check means that one is
        // still missing and the pick below has something to choose from.
        if (!Inventory.HasUnlocked(turn, Feature) || IsComplete(turn, collection)
            || !(IsOn(collection, turn.Now) || IsOn(collection, before)))
            throw new RefusedException($"collection {collection.Id} cannot be rolled now");
        var isFree = Inventory.Count(turn, RollType, collection.Id) > 0;
        // The better of the two discounts counts: just after the weekend, while the grace still
        // reaches back into Sunday, a roll keeps its 20 percent off.
        ItemQuantity[] costs = isFree
            ? [new ItemQuantity(RollType, collection.Id, 1)]
            : [PriceOf(turn, collection, Math.Max(DiscountAt(turn.Now), DiscountAt(before)))];
        turn.Pay(costs);
        // Fillers take part too, and drawn entries drop out. With weights 1, 3 and 6 left, the
        // entry of weight 3 has a chance of 3 in 10.
        var drawn = Chance.Pick(
            turn, [.. collection.Items.Where(entry => !Owns(turn, collection, entry))], entry => entry.Weight);
        Note(turn, collection, drawn);
        if (isFree)
        {
            // Note has already counted this draw, so PriceOf needs the number of free ones to
            // subtract them.
            var free = turn.State<CollectionState>().FreeRolls;
            free[collection.Id] = free.GetValueOrDefault(collection.Id) + 1;
        }
        turn.Grant(drawn.Item);
        var given = turn.Granted;
        turn.Tell(new CollectionRolled(collection.Id));
        // Described after the draw is recorded, so the answer includes the new entry and the price
        // of the next roll.
        return new RollAnswer(Describe(turn, collection), costs, given);
    }

    /// <summary>Empty before the feature is unlocked.</summary>
    public static StatusAnswer[] DescribeAll(Turn turn) => Inventory.HasUnlocked(turn, Feature)
        ? Array.ConvertAll(turn.Rules.Get<CollectionTable>().Collections, collection => Describe(turn, collection))
        : [];

    /// <summary>
    /// Goes by the present moment without the grace that Roll allows, so free rolls stop being
    /// offered as soon as the collection ends.
    /// </summary>
    [Offers(RollType)]
    public static bool IsOffered(Turn turn, ItemQuantity roll) =>
        Inventory.HasUnlocked(turn, Feature)
        && turn.Rules.Get<CollectionTable>().Find(roll.RefId) is { } collection
        && IsOn(collection, turn.Now)
        && !IsComplete(turn, collection);

    private static bool IsOn(CollectionTable.Row collection, long moment) =>
        collection.Terms.Tag.Length == 0 || DatedTags.AreOn(moment, [collection.Terms.Tag]);

    /// <summary>Returns whether the player has all collectibles.</summary>
    private static bool IsComplete(Turn turn, CollectionTable.Row collection) =>
        collection.Items.Where(entry => entry.IsPiece).All(entry => Owns(turn, collection, entry));

    /// <summary>
    /// Before the first draw there is no list for the collection; comparing with true turns that
    /// null into false.
    /// </summary>
    private static bool Owns(Turn turn, CollectionTable.Row collection, CollectionTable.Entry entry) =>
        turn.State<CollectionState>().Drawn.GetValueOrDefault(collection.Id)?.Contains(entry.Id) == true;

    private static void Note(Turn turn, CollectionTable.Row collection, CollectionTable.Entry drawn)
    {
        // The list is created with the first draw. Describe takes the mere presence of the key as
        // proof of a draw, so an empty list must not be added.
        var all = turn.State<CollectionState>().Drawn;
        if (!all.TryGetValue(collection.Id, out var entries))
            all.Add(collection.Id, entries = []);
        entries.Add(drawn.Id);
    }

    private static int DiscountAt(long moment) =>
        Calendar.WeekdayOf(moment) is DayOfWeek.Saturday or DayOfWeek.Sunday ? WeekendDiscount : 0;

    private static ItemQuantity PriceOf(Turn turn, CollectionTable.Row collection, int discount)
    {
        // Drawn entries minus free rolls are the paid ones. With 4 drawn, 1 of them free, the full
        // price is 10 + 2 * 3 = 16; at the weekend 16 * 80 / 100 gives 12, because integer
        // division drops the fraction.
        var paid = collection.Items.Count(entry => Owns(turn, collection, entry))
            - turn.State<CollectionState>().FreeRolls.GetValueOrDefault(collection.Id);
        var full = FirstPrice + PriceIncrease * paid;
        return ItemQuantity.Gems(full * (100 - discount) / 100);
    }

    private static StatusAnswer Describe(Turn turn, CollectionTable.Row collection)
    {
        // Uses the present moment alone, so during the grace a collection is described as inactive
        // although Roll still accepts it. The price below is in pearls even if the player holds a
        // free roll.
        var (isOn, discount) = (IsOn(collection, turn.Now), DiscountAt(turn.Now));
        var tag = isOn ? DatedTags.Find(turn.Now, collection.Terms.Tag) : null;
        return new StatusAnswer(
            collection.Id,
            IsComplete(turn, collection),
            isOn && !turn.State<CollectionState>().Drawn.ContainsKey(collection.Id),
            isOn,
            discount > 0,
            Array.IndexOf(turn.Rules.Get<CollectionTable>().Collections, collection),
            discount,
            [.. collection.Items.Where(entry => Owns(turn, collection, entry)).Select(entry => entry.Id)],
            [PriceOf(turn, collection, discount)],
            tag?.StartDate ?? 0,
            tag?.EndDate ?? 0,
            tag?.Id ?? "");
    }

    internal sealed record RollRequest(int CollectionId);

    internal sealed record StatusesAnswer(StatusAnswer[] Collections);

    /// <param name="Rewards">Items of this roll.</param>
    internal sealed record RollAnswer(StatusAnswer Collection, ItemQuantity[] Costs, ItemQuantity[] Rewards);

    /// <param name="NewlyUnlocked">Whether it is available and the player has not drawn from it yet.</param>
    /// <param name="EndDate">Unix milliseconds; 0 for a permanent collection.</param>
    /// <param name="Tag">Dated tag during which it is available; empty for always.</param>
    internal sealed record StatusAnswer(
        int Id,
        bool CollectionComplete,
        bool NewlyUnlocked,
        bool Active,
        bool ShowHudIcon,
        int Order,
        int DiscountPercentage,
        int[] OwnedItemIds,
        ItemQuantity[] NextRollCost,
        long StartDate,
        long EndDate,
        string Tag);
}
