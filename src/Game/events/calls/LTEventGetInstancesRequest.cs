namespace Marrowick.Game;

/// <summary>Asks for the runs of all events, and how the player is doing in them.</summary>
public sealed class LTEventGetInstancesRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "game/event", false, onSuccess, onFailure, typeof(LTEventGetInstancesResponse));
