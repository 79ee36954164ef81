namespace Marrowick.Game;

/// <summary>Asks when the VIP table is open to all.</summary>
public sealed class VIPGetEventRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(HttpMethod.kPost, "game/vip/event", false, onSuccess, onFailure, typeof(VIPGetEventResponse));
