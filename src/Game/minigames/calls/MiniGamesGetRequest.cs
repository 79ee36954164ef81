namespace Marrowick.Game;

/// <summary>Requests the mini-games and the player's progress in them.</summary>
public sealed class MiniGamesGetRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "game/minigame/get-data", false, onSuccess, onFailure, typeof(MiniGamesGetResponse));
