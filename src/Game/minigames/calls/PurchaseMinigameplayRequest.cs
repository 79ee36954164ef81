namespace Marrowick.Game;

/// <summary>Buys another play.</summary>
public sealed class PurchaseMinigameplayRequest(
    int instanceId, SuccessHandler? onSuccess, FailureHandler? onFailure)
    : AMinigameRequest("purchase", instanceId, onSuccess, onFailure, typeof(PurchaseMinigameplayResponse));
