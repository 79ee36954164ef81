namespace Marrowick.Game;

/// <summary>Claims the prize of a spin.</summary>
public sealed class GiveGGWAwardRequest : AGGWheelRequest
{
    /// <param name="slotNo">Slot at which the wheel stopped.</param>
    public GiveGGWAwardRequest(int wheelId, int slotNo, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base("game/event/gachawheel/award", wheelId, onSuccess, onFailure, typeof(GiveGGWAwardResponse))
    {
        this.slotNo = slotNo;
        RequestParams["slotNo"] = slotNo;
    }

    public int slotNo { get; }
}
