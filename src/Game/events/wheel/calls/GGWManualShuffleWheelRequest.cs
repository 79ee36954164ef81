namespace Marrowick.Game;

/// <summary>Shuffles the prizes of a wheel, for a price.</summary>
public sealed class GGWManualShuffleWheelRequest(int wheelId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AGGWheelRequest(
        "game/event/gachawheel/manualshuffle", wheelId, onSuccess, onFailure, typeof(GGWManualShuffleWheelResponse));
