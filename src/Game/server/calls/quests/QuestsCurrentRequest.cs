/*
 * Asks the server for the current quests; the caller decides whether a failure may stay silent.
 */
namespace Marrowick.Game;

public sealed class QuestsCurrentRequest(bool canFailSilently, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "game/quest/current", canFailSilently, onSuccess, onFailure, typeof(QuestsCurrentResponse));
