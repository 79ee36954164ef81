namespace Marrowick.Game;

/// <summary>Takes the gift out of a letter.</summary>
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
