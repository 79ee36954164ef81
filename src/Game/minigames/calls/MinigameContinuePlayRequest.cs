namespace Marrowick.Game;

/// <summary>Goes on with a play that was lost.</summary>
public sealed class MinigameContinuePlayRequest(
    int instanceId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AMinigameRequest("continue", instanceId, onSuccess, onFailure, typeof(MinigameContinuePlayResponse));
