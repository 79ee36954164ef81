namespace Marrowick.Game;

/// <summary>Whether a level can go on, or that it does.</summary>
public sealed class LevelContinueResponse : BaseSuccessResponse
{
    /// <summary>Those who come in addition.</summary>
    public PartyInstance[] Parties { get; private set; } = [];

    public ItemQuantity[] Costs { get; private set; } = [];

    public bool ContinueAvailable { get; private set; }

    /// <summary>By watching an advertisement.</summary>
    public bool AdContinueAvailable { get; private set; }

    /// <summary>Null for no price at all.</summary>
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
