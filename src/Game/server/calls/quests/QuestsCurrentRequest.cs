namespace Marrowick.Game;

/// <summary>Asks for all quests that the player has now.</summary>
public sealed class QuestsCurrentRequest(bool canFailSilently, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "game/quest/current", canFailSilently, onSuccess, onFailure, typeof(QuestsCurrentResponse));
