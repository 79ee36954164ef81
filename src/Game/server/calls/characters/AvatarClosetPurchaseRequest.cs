/*
 * Posts the purchase of one avatar item and keeps its id readable for handlers; the answer is
 * parsed as an AvatarClosetUpdateResponse.
 */
namespace Marrowick.Game;

public sealed class AvatarClosetPurchaseRequest : HttpRequest
{
    public AvatarClosetPurchaseRequest(int itemId, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/avatar/closet/purchase", false, onSuccess, onFailure,
            typeof(AvatarClosetUpdateResponse))
    {
        ItemId = itemId;
        RequestParams["itemId"] = itemId;
    }

    public int ItemId { get; }
}
