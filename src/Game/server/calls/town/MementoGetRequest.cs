/*
 * Asks for the player's mementos without adding parameters; the caller decides whether a failure
 * may stay silent.
 */
namespace Marrowick.Game;

public sealed class MementoGetRequest(bool canFailSilently, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : HttpRequest(
        HttpMethod.kPost, "game/player/mementos", canFailSilently, onSuccess, onFailure, typeof(MementoGetResponse));
