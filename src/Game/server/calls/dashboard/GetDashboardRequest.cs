namespace Marrowick.Game;

/// <summary>Requests the player's progress in the episode, and its offers.</summary>
public sealed class GetDashboardRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(HttpMethod.kPost, "game/dashboard", false, onSuccess, onFailure, typeof(GetDashboardResponse));
