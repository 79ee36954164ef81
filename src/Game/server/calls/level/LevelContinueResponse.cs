namespace Marrowick.Game;

/// <summary>Result of asking for, or buying, the continuation of a level.</summary>
public sealed class LevelContinueResponse : BaseSuccessResponse
{
    /// <summary>Additional parties.</summary>
    public PartyInstance[] Parties { get; private set; } = [];

    public ItemQuantity[] Costs { get; private set; } = [];

    public bool ContinueAvailable { get; private set; }

    /// <summary>Whether the level can be continued by watching an advertisement.</summary>
    public bool AdContinueAvailable { get; private set; }

    /// <summary>Null when it cannot be bought.</summary>
    public Cost? PayToContinueCost { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Parties = CustomerPartyUtils.ParsePartiesAndCreateInstances(parser);
        Costs = parser.GetParsedObjects("costs", ItemQuantity.Parse);
        ContinueAvailable = parser.GetOptBool("continueAvailable", false);
        AdContinueAvailable = parser.GetOptBool("adContinueAvailable", false);
        PayToContinueCost = ReadCost(parser);
    }

    internal static Cost? ReadCost(DictParser parser) =>
        parser.GetParsedObjects("payToContinueCost", ItemQuantity.Parse, false) is { } components
            ? new Cost(-1, "dontcare", components)
            : null;
}
