namespace Marrowick.Game;

/// <summary>Asks how the player stands with the episode, and what is offered to him for it.</summary>
public sealed class GetDashboardRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(HttpMethod.kPost, "game/dashboard", false, onSuccess, onFailure, typeof(GetDashboardResponse));
