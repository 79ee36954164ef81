namespace Marrowick.Game;

/// <summary>Requests the player's team and its leagues.</summary>
public sealed class DebugTeamStatusRequest(SuccessHandler? onSuccess, FailureHandler? onFailure) : HttpRequest(
    HttpMethod.kPost, "cheats/player/team", false, onSuccess, onFailure, typeof(DebugTeamStatusResponse));
