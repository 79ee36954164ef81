using static Marrowick.Game.StaticConfig;

namespace Marrowick.Game;

/// <summary>
/// Amounts that the player already owns but the counters do not show yet, because they are still flying there.
/// </summary>
public static partial class HudDeferredCurrency
{
    [PerGame]
    public static partial event Action OnDeferredCurrencyChanged;

    public static int Stars => Held.Stars;

    public static int CookingPlays => Held.CookingPlays;

    public static int Energy => Held.Energy;

    /// <summary>Timed boosts that are active already, but not shown before the reward that brings them.</summary>
    public static IReadOnlyCollection<TotemBoostType> Totems => Held.Totems;

    private static Amounts Held => GameState.Of<Amounts>();

    public static int Get(CurrencyType currencyType) => Held.Totals.GetValueOrDefault(currencyType);

    public static void Add(IEnumerable<ItemQuantity?> itemQuantities)
    {
        foreach (var item in itemQuantities)
            Add(item);
    }

    public static void Add(ItemQuantity? itemQuantity)
    {
        if (itemQuantity?.type == AwardableItemType.CookingPlay)
            AddCookingPlays(itemQuantity.quantity);
        else if (itemQuantity?.type == AwardableItemType.Currency)
            Add((CurrencyType)itemQuantity.refId, itemQuantity.quantity);
    }

    /// <summary>Adds items that were added before and then released too early.</summary>
    public static void HoldAgain(IEnumerable<ItemQuantity> items)
    {
        foreach (var item in items)
        {
            if (item.type == AwardableItemType.CookingPlay)
                AddCookingPlays(item.quantity);
            else if (item.type == AwardableItemType.Currency)
                Set((CurrencyType)item.refId, Get((CurrencyType)item.refId) + item.quantity);
        }
    }

    public static void Add(CurrencyType currencyType, int amount)
    {
        Set(currencyType, Get(currencyType) + amount);
        VeskaAppTrackingManager.Instance.LogCurrencySource(currencyType, amount);
    }

    public static void AddCookingPlays(int amount) => Change(ref Held.CookingPlays, CookingPlays + amount);

    public static void AddEnergy(int amount) => Change(ref Held.Energy, Energy + amount);

    /// <summary>Adds the energy among the items, if it is of the type that the counters show.</summary>
    public static void AddEnergy(IEnumerable<ItemQuantity> items) => AddEnergy(CountEnergy(items));

    /// <summary>The same, but energy that was added before is not held back twice.</summary>
    public static void HoldEnergy(IEnumerable<ItemQuantity> items) =>
        Change(ref Held.Energy, Math.Max(Energy, CountEnergy(items)));

    public static void AddTotem(TotemBoostType type)
    {
        Held.Totems.Add(type);
        Tell();
    }

    public static void AddStars(int amount) => Change(ref Held.Stars, Stars + amount);

    public static void Set(CurrencyType currencyType, int amount)
    {
        Held.Totals[currencyType] = amount;
        Tell();
    }

    /// <summary>Splits the amount into one part per flying icon. The last part includes the remainder.</summary>
    public static void Split(CurrencyType currencyType, int instances)
    {
        if (!Held.Totals.TryGetValue(currencyType, out var total))
            return;
        var each = total / instances;
        Held.Parts[currencyType] = new Queue<int>(
            total == 0 ? [] : Enumerable.Repeat(each, instances - 1).Append(total - each * (instances - 1)));
    }

    public static void Remove(ItemQuantity? itemQuantity)
    {
        if (itemQuantity?.type == AwardableItemType.CookingPlay)
            RemoveCookingPlays();
        else if (itemQuantity?.type == AwardableItemType.Energy)
            RemoveEnergy();
        else if (itemQuantity?.type == AwardableItemType.Currency)
            Remove((CurrencyType)itemQuantity.refId);
    }

    /// <summary>Removes one part, which has arrived.</summary>
    public static void Remove(CurrencyType currencyType)
    {
        if (Held.Totals.TryGetValue(currencyType, out var total)
            && Held.Parts.TryGetValue(currencyType, out var parts) && parts.TryDequeue(out var part))
            Set(currencyType, Math.Max(total - part, 0));
    }

    public static void RemoveCookingPlays() => Change(ref Held.CookingPlays, 0);

    public static void RemoveEnergy() => Change(ref Held.Energy, 0);

    public static void RemoveTotems()
    {
        Held.Totems.Clear();
        Tell();
    }

    public static void RemoveStars() => Change(ref Held.Stars, 0);

    /// <summary>Clears everything but the stars.</summary>
    public static void Clear()
    {
        Held.Totals.Clear();
        Held.Totems.Clear();
        Held.CookingPlays = Held.Energy = 0;
        Tell();
    }

    private static int CountEnergy(IEnumerable<ItemQuantity> items) => items
        .Where(static item => item.type == AwardableItemType.Energy && item.refId == (int)TopHud_Energy.DisplayedEnergyType)
        .Sum(static item => item.quantity);

    private static void Change(ref int total, int value)
    {
        if (total == value)
            return;
        total = value;
        Tell();
    }

    private static void Tell() => InvokeUtils.ProtectedInvoke(OnDeferredCurrencyChangedListeners);

    private sealed class Amounts
    {
        public readonly Dictionary<CurrencyType, int> Totals = [];
        public readonly Dictionary<CurrencyType, Queue<int>> Parts = [];
        public readonly HashSet<TotemBoostType> Totems = [];
        public int Stars;
        public int CookingPlays;
        public int Energy;
    }
}
