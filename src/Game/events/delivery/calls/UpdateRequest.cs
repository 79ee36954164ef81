namespace Marrowick.Game;

/// <summary>Requests the state of the delivery.</summary>
public sealed class UpdateRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : ADeliveryRequest("update", onSuccess, onFailure), IHttpNetworkProgress
{
    public bool GetCanShow() => false;
}
