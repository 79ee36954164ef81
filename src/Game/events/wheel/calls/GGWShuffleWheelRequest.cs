namespace Marrowick.Game;

/// <summary>Asks for the wheel as it stands after a prize.</summary>
public sealed class GGWShuffleWheelRequest(int wheelId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AGGWheelRequest(
        "game/event/gachawheel/shuffle", wheelId, onSuccess, onFailure, typeof(GGWShuffleWheelResponse));
