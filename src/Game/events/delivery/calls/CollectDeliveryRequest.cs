namespace Marrowick.Game;

/// <summary>Takes the gifts out of the van.</summary>
public sealed class CollectDeliveryRequest : ADeliveryRequest
{
    /// <param name="collectAll">Also those that the player has missed, for a price.</param>
    /// <param name="late">The van has left, and is to come again.</param>
    public CollectDeliveryRequest(
        bool collectAll, bool late, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base("collect", onSuccess, onFailure)
    {
        (CollectAll, Late) = (collectAll, late);
        RequestParams["collectAll"] = collectAll;
        RequestParams["late"] = late;
    }

    public bool CollectAll { get; }

    public bool Late { get; }
}
