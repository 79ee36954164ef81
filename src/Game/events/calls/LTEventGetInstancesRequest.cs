namespace Marrowick.Game;

/// <summary>Requests the runs of all events and the player's progress in them.</summary>
public sealed class LTEventGetInstancesRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "game/event", false, onSuccess, onFailure, typeof(LTEventGetInstancesResponse));
