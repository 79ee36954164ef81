namespace Marrowick.Game;

/// <summary>Supplies that a party asks for together.</summary>
public sealed class PartyOrder : ICloneable
{
    public static readonly Func<DictParser, PartyOrder> Parse = parser => new(parser);

    /// <summary>What the customer does with the order once it is there.</summary>
    public CustomerState customerState = CustomerState.Consuming;

    /// <summary>Delivered to another place than the table.</summary>
    public bool isRemote;

    /// <summary>The customers fetch it themselves.</summary>
    public bool isSelfServe;

    public bool isNeverRepeated;
    public int orderDelayInMilliseconds;
    public int processingTimeInMilliseconds;

    /// <summary>Their ids.</summary>
    public int[] supplies = [];

    /// <summary>As they came, to be restored when the party comes again.</summary>
    public int[] originalSupplies = [];

    /// <summary>Coins for each of <see cref="supplies"/>.</summary>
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

        // The server may price the order; else it is worth what the player's upgrades make it.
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
    /// The last of the orders before the first that asks for none of the supplies: an order for them goes in after it.
    /// −1 when there is none, and also when all orders ask for one.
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

    /// <summary>Worth what the player's upgrades make them.</summary>
    public void SetSupplies(int[] supplies)
    {
        this.supplies = supplies;
        CacheSupplyValues();
    }

    public void CacheSupplyValues() =>
        values = Array.ConvertAll(supplies, PlayerDataController.Instance.GetSupplyLevelPayout);

    /// <summary>Leaves an order alone that asks for the same supplies as at first.</summary>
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
