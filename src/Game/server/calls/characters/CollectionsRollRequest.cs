/*
 * Posts the id of the collection to roll in; the answer is parsed as a CollectionsRollResponse,
 * which holds the state after the roll, its costs and its rewards.
 */
namespace Marrowick.Game;

/// <summary>Rolls for the next item of a collection.</summary>
public sealed class CollectionsRollRequest : HttpRequest
{
    public CollectionsRollRequest(int collectionId, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "/game/store/collection/roll", false, onSuccess, onFailure,
            typeof(CollectionsRollResponse))
    {
        CollectionId = collectionId;
        RequestParams["collectionId"] = collectionId;
    }

    public int CollectionId { get; }
}
