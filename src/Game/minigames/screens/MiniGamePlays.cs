namespace Marrowick.Game;

/// <summary>The way into a mini-game, with what has to be paid on it.</summary>
public static class MiniGamePlays
{
    /// <returns>Null when the next play is free, or paid for.</returns>
    public static Cost? FindPrice(MiniGame game) => MiniGamesUtil.IsPlayUnlockedForMiniGame(game.instanceId)
        ? null
        : game.GetCostForLevel(MiniGamesUtil.GetWinsForMiniGame(game.instanceId));

    /// <summary>Whoever lacks coins is led to the store, and goes on from there.</summary>
    /// <param name="onComplete">Whether the player is in the game.</param>
    public static void BuyAndLoad(MiniGame game, Action<bool> onComplete)
    {
        if (FindPrice(game) is not { } cost)
        {
            MiniGameplayManager.LoadMinigame(game, onComplete);
            return;
        }
        var flow = StoreUIUtils.OpenInsufficientCurrencyIfNeeded(
            cost.components, "ggw_spin", itemIcon: null, (isEnough, _) =>
            {
                if (isEnough)
                    Buy(game, onComplete);
                else
                    onComplete(false);
            },
            itemQuantity: 0);
        if (flow == StoreUIUtils.OpenICFlowResult.None)
            Buy(game, onComplete);
        else
            onComplete(false);
    }

    private static void Buy(MiniGame game, Action<bool> onComplete) =>
        MiniGamesUtil.PurchaseMinigameplayRequest(game.instanceId, (_, instanceId, isUnlocked, _) =>
        {
            if (instanceId == game.instanceId && isUnlocked)
                MiniGameplayManager.LoadMinigame(game, onComplete);
            else
                onComplete(false);
        });
}
