namespace Marrowick.Game;

/// <summary>Gives up the gifts of a van that has left.</summary>
public sealed class RejectRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : ADeliveryRequest("reject", onSuccess, onFailure);
