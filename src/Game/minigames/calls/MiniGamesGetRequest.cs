namespace Marrowick.Game;

/// <summary>Asks which mini-games there are, and how the player is doing in them.</summary>
public sealed class MiniGamesGetRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "game/minigame/get-data", false, onSuccess, onFailure, typeof(MiniGamesGetResponse));
