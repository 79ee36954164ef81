/*
 * Sends outfit saves, item purchases and set reward claims through SessionManager and passes the
 * answers on. After a purchase or a claim, listeners of the closet event hear first, then those of
 * the event that carries the whole response, and the caller's callback last. A failed request
 * reaches the callback alone, and an outfit save raises none of these events.
 */
namespace Marrowick.Game;

/// <summary>Sends requests about the heroine's clothes.</summary>
public sealed partial class AvatarHttpController : ASingleton<AvatarHttpController>
{
    /// <summary>Receives the closet, the rewards and the costs.</summary>
    [PerGame]
    public static partial event Action<Closet?, ItemQuantity[]?, ItemQuantity[]?> OnClosetUpdated;

    [PerGame]
    public static partial event Action<AvatarClosetUpdateResponse> OnAvatarClosetUpdateResponse;

    [PerGame]
    public static partial event Action<AvatarClosetRewardCollectResponse> OnAvatarClosetRewardCollectResponse;

    /// <summary>Changes the outfit locally at once, whatever the server answers.</summary>
    public void IssueAvatarUpdateRequest(IEnumerable<int> itemIds, AvatarUpdateRequestDelegate? callback)
    {
        // Without a player or an outfit nothing is sent, and the callback hears of the failure
        // before this method returns.
        if (PlayerDataController.Instance.Player is not { AvatarState: { } avatar })
        {
            InvokeUtils.ProtectedInvoke(() => callback?.Invoke(false, null));
            return;
        }
        // Copied before the list is cleared: itemIds may be the worn list itself or a query over
        // it, and would then be empty by the time it was added back.
        int[] worn = [.. itemIds];
        avatar.itemIds.Clear();
        avatar.itemIds.AddRange(worn);
        // Built only after the change, since the request takes its item ids from the avatar at
        // construction.
        SessionManager.Instance.ApiRequest(new AvatarUpdateRequest(
            avatar,
            HttpUtils.IfSuccessful<AvatarStateResponse>(
                (_, response) => InvokeUtils.ProtectedInvoke(() => callback?.Invoke(true, response))),
            (_, _, _) => InvokeUtils.ProtectedInvoke(() => callback?.Invoke(false, null))));
    }

    public void IssueClosetItemPurchaseRequest(int itemId, ClosetUpdateRequestDelegate? callback) =>
        SessionManager.Instance.ApiRequest(new AvatarClosetPurchaseRequest(
            itemId,
            HttpUtils.IfSuccessful<AvatarClosetUpdateResponse>((_, response) =>
            {
                InvokeUtils.ProtectedInvoke(
                    OnClosetUpdatedListeners, response.ClosetState, response.Rewards, response.Costs);
                InvokeUtils.ProtectedInvoke(OnAvatarClosetUpdateResponseListeners, response);
                InvokeUtils.ProtectedInvoke(() => callback?.Invoke(true, response));
            }),
            (_, _, _) => InvokeUtils.ProtectedInvoke(() => callback?.Invoke(false, null))));

    public void IssueAvatarSetRewardCollectRequest(int avatarSetId, AvatarSetRewardCollectRequestDelegate? callback) =>
        SessionManager.Instance.ApiRequest(new AvatarClosetRewardCollectRequest(
            avatarSetId,
            HttpUtils.IfSuccessful<AvatarClosetRewardCollectResponse>((_, response) =>
            {
                // A claim has no costs, so listeners of the closet event get null in their place
                // and must allow for it.
                InvokeUtils.ProtectedInvoke(OnClosetUpdatedListeners, response.ClosetState, response.Rewards, null);
                InvokeUtils.ProtectedInvoke(OnAvatarClosetRewardCollectResponseListeners, response);
                InvokeUtils.ProtectedInvoke(() => callback?.Invoke(true, response));
            }),
            (_, _, _) => InvokeUtils.ProtectedInvoke(() => callback?.Invoke(false, null))));
}
