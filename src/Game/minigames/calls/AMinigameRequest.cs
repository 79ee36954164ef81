/*
 * Posts to a path built from the call name, such as "game/minigame/start" for "start", with the
 * instance id as a parameter.
 */
namespace Marrowick.Game;

/// <summary>Request about one instance of a mini-game.</summary>
public abstract class AMinigameRequest : HttpRequest
{
    protected AMinigameRequest(
        string call, int instanceId, SuccessHandler? onSuccess, FailureHandler? onFailure, Type responseType)
        : base(HttpMethod.kPost, $"game/minigame/{call}", false, onSuccess, onFailure, responseType) =>
        RequestParams["instanceId"] = instanceId;
}
