namespace Marrowick.Game;

/// <summary>Asks how the delivery stands.</summary>
public sealed class UpdateRequest(SuccessHandler? onSuccess, FailureHandler? onFailure)
    : ADeliveryRequest("update", onSuccess, onFailure), IHttpNetworkProgress
{
    public bool GetCanShow() => false;
}
