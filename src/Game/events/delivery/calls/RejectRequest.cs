namespace Marrowick.Game;

/// <summary>Does without the gifts of a van that has left.</summary>
public sealed class RejectRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : ADeliveryRequest("reject", onSuccess, onFailure);
