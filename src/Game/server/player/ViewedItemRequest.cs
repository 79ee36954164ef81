namespace Marrowick.Game;

/// <summary>Reports items that the player has viewed since the last report.</summary>
public sealed class ViewedItemRequest : HttpRequest
{
    public readonly ViewedItemUpdate[] updates;

    public ViewedItemRequest(ViewedItemUpdate[]? updates, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/player/viewed/item", false, onSuccess, onFailure, typeof(BaseSuccessResponse))
    {
        this.updates = updates ?? [];
        RequestParams["items"] = ViewedItemUpdate.ToDictList(this.updates);
    }
}
