namespace Marrowick.Game;

/// <summary>Has the prizes of a wheel mixed anew, for its price.</summary>
public sealed class GGWManualShuffleWheelRequest(int wheelId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AGGWheelRequest(
        "game/event/gachawheel/manualshuffle", wheelId, onSuccess, onFailure, typeof(GGWManualShuffleWheelResponse));
