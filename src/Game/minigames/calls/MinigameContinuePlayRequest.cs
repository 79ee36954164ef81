namespace Marrowick.Game;

/// <summary>Continues a lost play.</summary>
public sealed class MinigameContinuePlayRequest(
    int instanceId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AMinigameRequest("continue", instanceId, onSuccess, onFailure, typeof(MinigameContinuePlayResponse));
