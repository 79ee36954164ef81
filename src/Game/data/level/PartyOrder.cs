namespace Marrowick.Game;

/// <summary>Supplies that a party asks for together.</summary>
public sealed class PartyOrder : ICloneable
{
    public static readonly Func<DictParser, PartyOrder> Parse = parser => new PartyOrder(parser);

    /// <summary>What the customer does with the order once it is there.</summary>
    public CustomerState customerState = CustomerState.Consuming;

    /// <summary>Delivered to another place than the table.</summary>
    public bool isRemote;

    /// <summary>The customers fetch it themselves.</summary>
    public bool isSelfServe;

    public bool isNeverRepeated;
    public int orderDelayInMilliseconds;
    public int processingTimeInMilliseconds;

    /// <summary>Their ids. Never changed in place, like the other three.</summary>
    public int[] supplies = [];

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
    }

    public object Clone() => DeepClone();

    public PartyOrder DeepClone() => (PartyOrder)MemberwiseClone();
}
