/*
 * Posts the id of a message to claim its gift; InboxCollectResponse returns the gift along with
 * the remaining messages.
 */
namespace Marrowick.Game;

/// <summary>Claims the gift attached to a message.</summary>
public sealed class InboxCollectRequest : HttpRequest
{
    public readonly string Id;

    public InboxCollectRequest(string id, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/inbox/collect", false, onSuccess, onFailure, typeof(InboxCollectResponse))
    {
        Id = id;
        RequestParams["id"] = id;
    }
}
