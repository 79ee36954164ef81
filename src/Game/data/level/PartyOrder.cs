namespace Marrowick.Game;

/// <summary>Supplies that a party orders together.</summary>
public sealed class PartyOrder : ICloneable
{
    public static readonly Func<DictParser, PartyOrder> Parse = parser => new(parser);

    /// <summary>State of the customers after the order was served.</summary>
    public CustomerState customerState = CustomerState.Consuming;

    /// <summary>Whether it is delivered to a place other than the table.</summary>
    public bool isRemote;

    /// <summary>Whether the customers fetch it themselves.</summary>
    public bool isSelfServe;

    public bool isNeverRepeated;
    public int orderDelayInMilliseconds;
    public int processingTimeInMilliseconds;

    /// <summary>Supply ids.</summary>
    public int[] supplies = [];

    /// <summary>Initial supplies, restored when the party is reused.</summary>
    public int[] originalSupplies = [];

    /// <summary>Price of each of the <see cref="supplies"/> in coins.</summary>
    public int[] values = [];

    public int[] originalValues = [];

    public PartyOrder() { }

    private PartyOrder(DictParser parser)
    {
        customerState = Supply.ParseCustomerState(parser.GetOptString("characterState", "Consuming"));
        isRemote = parser.GetOptBool("isRemote", false);
        isSelfServe = parser.GetOptBool("isSelfServe", false);
        orderDelayInMilliseconds = parser.GetOptInt("orderDelayInMilliseconds", 3000);
        processingTimeInMilliseconds = parser.GetOptInt("processingTimeInMilliseconds", 1000);

        // Without a price from the server, it depends on the player's upgrades.
        var config = StaticConfigController.Instance;
        (int Id, int Value)[] priced = parser.HasField("supplyValues")
            ? [.. parser.GetParsedObjects("supplyValues", SupplyValue.Parse)
                .Where(entry => config.GetSupplyById(entry.supplyId) is not null)
                .Select(entry => (entry.supplyId, entry.value))]
            : [.. parser.GetIntArray("supplies")
                .Select(config.GetSupplyById)
                .OfType<Supply>()
                .Select(supply => (supply.id, GetPayoutInSelectedChapter(supply)))];
        supplies = Array.ConvertAll(priced, supply => supply.Id);
        values = Array.ConvertAll(priced, supply => supply.Value);
        originalSupplies = [.. supplies];
        originalValues = [.. values];
    }

    /// <summary>
    /// Finds the end of the initial orders that contain any of the supplies, after which to insert a new order. Returns
    /// -1 when the first order contains none, or when all orders do.
    /// </summary>
    public static int LastPrefixIndexOfSupplyIds(
        IReadOnlyList<PartyOrder> orders, IReadOnlyCollection<int>? supplyIds, bool skipSelfServe)
    {
        if (supplyIds is null)
            return -1;
        for (var i = 0; i < orders.Count; i++)
        {
            var isSkipped = skipSelfServe && orders[i].isSelfServe;
            if (!isSkipped && !orders[i].supplies.Any(supplyIds.Contains))
                return i - 1;
        }
        return -1;
    }

    public bool TryGetSupplyValue(int supplyId, out int payout)
    {
        var index = Array.IndexOf(supplies, supplyId);
        var isKnown = index >= 0 && index < values.Length;
        payout = isKnown ? values[index] : 0;
        return isKnown;
    }

    /// <summary>Sets the prices according to the player's upgrades.</summary>
    public void SetSupplies(int[] supplies)
    {
        this.supplies = supplies;
        CacheSupplyValues();
    }

    public void CacheSupplyValues() =>
        values = Array.ConvertAll(supplies, PlayerDataController.Instance.GetSupplyLevelPayout);

    /// <summary>Does nothing if the supplies have not changed.</summary>
    public void RestoreOriginal()
    {
        if (supplies.AsSpan().SequenceEqual(originalSupplies))
            return;
        supplies = [.. originalSupplies];
        values = [.. originalValues];
    }

    public object Clone() => DeepClone();

    public PartyOrder DeepClone()
    {
        var clone = (PartyOrder)MemberwiseClone();
        clone.supplies = [.. supplies];
        clone.originalSupplies = [.. originalSupplies];
        clone.values = [.. values];
        clone.originalValues = [.. originalValues];
        return clone;
    }

    private static int GetPayoutInSelectedChapter(Supply supply)
    {
        var level = PlayerDataController.Instance.GetSupplyLevel(supply.id, PlayerDataController.BaseLevelInChapter);
        return supply.GetLevel(level)?.payout ?? 0;
    }
}
