namespace Marrowick.Game;

/// <summary>State of the delivery and the received gifts. Fields missing in the response are null.</summary>
public sealed class WeeklyDeliveryStatusResponse : BaseSuccessResponse
{
    public CurrentDeliveryState? DeliveryState { get; private set; }

    public ItemQuantity[]? RewardsGranted { get; private set; }

    public ActiveTotemBoost[]? ActiveTotemBoosts { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        DeliveryState = parser.GetOptParsedObject("currentDeliveryState", CurrentDeliveryState.Parse);
        if (parser.HasField("rewardsGranted"))
            RewardsGranted = parser.GetParsedObjects("rewardsGranted", ItemQuantity.Parse);
        if (parser.HasField("activeTotems"))
            ActiveTotemBoosts = parser.GetParsedObjects("activeTotems", ActiveTotemBoost.Parse);
    }
}
