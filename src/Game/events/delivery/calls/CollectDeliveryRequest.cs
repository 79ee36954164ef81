namespace Marrowick.Game;

/// <summary>Collects the gifts from the van.</summary>
public sealed class CollectDeliveryRequest : ADeliveryRequest
{
    /// <param name="collectAll">Includes missed gifts, for a price.</param>
    /// <param name="late">Whether the van has left and has to come again.</param>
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
