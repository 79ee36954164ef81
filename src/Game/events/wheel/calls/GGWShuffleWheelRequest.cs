namespace Marrowick.Game;

/// <summary>Requests the state of the wheel after a prize.</summary>
public sealed class GGWShuffleWheelRequest(int wheelId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AGGWheelRequest(
        "game/event/gachawheel/shuffle", wheelId, onSuccess, onFailure, typeof(GGWShuffleWheelResponse));
