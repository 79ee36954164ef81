namespace Marrowick.Game;

/// <summary>Requests when the VIP table is open to everybody.</summary>
public sealed class VIPGetEventRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(HttpMethod.kPost, "game/vip/event", false, onSuccess, onFailure, typeof(VIPGetEventResponse));
