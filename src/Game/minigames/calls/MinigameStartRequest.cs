/*
 * Starts a play through the "start" call, with the instance id as parameter.
 */
namespace Marrowick.Game;

public sealed class MinigameStartRequest(int instanceId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AMinigameRequest("start", instanceId, onSuccess, onFailure, typeof(MinigameStartResponse));
