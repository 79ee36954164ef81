namespace Marrowick.Game;

/// <summary>Sends requests about the heroine's clothes.</summary>
public sealed class AvatarHttpController : ASingleton<AvatarHttpController>
{
    /// <summary>Receives the closet, the rewards and the costs.</summary>
    public static event Action<Closet?, ItemQuantity[]?, ItemQuantity[]?> OnClosetUpdated
    {
        add => GameState.Of<Listeners>().ClosetUpdated += value;
        remove => GameState.Of<Listeners>().ClosetUpdated -= value;
    }

    public static event Action<AvatarClosetUpdateResponse> OnAvatarClosetUpdateResponse
    {
        add => GameState.Of<Listeners>().ItemBought += value;
        remove => GameState.Of<Listeners>().ItemBought -= value;
    }

    public static event Action<AvatarClosetRewardCollectResponse> OnAvatarClosetRewardCollectResponse
    {
        add => GameState.Of<Listeners>().RewardCollected += value;
        remove => GameState.Of<Listeners>().RewardCollected -= value;
    }

    /// <summary>Changes the outfit locally at once, whatever the server answers.</summary>
    public void IssueAvatarUpdateRequest(IEnumerable<int> itemIds, AvatarUpdateRequestDelegate? callback)
    {
        if (PlayerDataController.Instance.Player is not { AvatarState: { } avatar })
        {
            InvokeUtils.ProtectedInvoke(() => callback?.Invoke(false, null));
            return;
        }
        int[] worn = [.. itemIds];
        avatar.itemIds.Clear();
        avatar.itemIds.AddRange(worn);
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
                var listeners = GameState.Of<Listeners>();
                InvokeUtils.ProtectedInvoke(
                    listeners.ClosetUpdated, response.ClosetState, response.Rewards, response.Costs);
                InvokeUtils.ProtectedInvoke(listeners.ItemBought, response);
                InvokeUtils.ProtectedInvoke(() => callback?.Invoke(true, response));
            }),
            (_, _, _) => InvokeUtils.ProtectedInvoke(() => callback?.Invoke(false, null))));

    public void IssueAvatarSetRewardCollectRequest(int avatarSetId, AvatarSetRewardCollectRequestDelegate? callback) =>
        SessionManager.Instance.ApiRequest(new AvatarClosetRewardCollectRequest(
            avatarSetId,
            HttpUtils.IfSuccessful<AvatarClosetRewardCollectResponse>((_, response) =>
            {
                var listeners = GameState.Of<Listeners>();
                InvokeUtils.ProtectedInvoke(listeners.ClosetUpdated, response.ClosetState, response.Rewards, null);
                InvokeUtils.ProtectedInvoke(listeners.RewardCollected, response);
                InvokeUtils.ProtectedInvoke(() => callback?.Invoke(true, response));
            }),
            (_, _, _) => InvokeUtils.ProtectedInvoke(() => callback?.Invoke(false, null))));

    private sealed class Listeners
    {
        public Action<Closet?, ItemQuantity[]?, ItemQuantity[]?>? ClosetUpdated;
        public Action<AvatarClosetUpdateResponse>? ItemBought;
        public Action<AvatarClosetRewardCollectResponse>? RewardCollected;
    }
}
