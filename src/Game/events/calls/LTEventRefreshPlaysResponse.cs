namespace Marrowick.Game;

public sealed class LTEventRefreshPlaysResponse : BaseSuccessResponse
{
    public int PlaysRemaining { get; private set; }

    public ItemQuantity[] Costs { get; private set; } = [];

    /// <summary>Price of the next purchase; empty when the response has none.</summary>
    public ItemQuantity[] NextCosts { get; private set; } = [];

    /// <summary>The event ends too soon to buy plays.</summary>
    public bool InsufficientTimeLeft { get; private set; }

    public bool EventExpired { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        PlaysRemaining = parser.GetInt("numPlaysRemaining");
        Costs = parser.GetParsedObjects("costs", ItemQuantity.Parse);
        NextCosts = parser.GetParsedObjects("refreshCosts", ItemQuantity.Parse);
        InsufficientTimeLeft = parser.GetBool("insufficientTimeLeft");
        EventExpired = parser.GetBool("eventExpired");
    }
}
