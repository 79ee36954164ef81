namespace Marrowick.Game;

/// <summary>Starts mini-games, and sells plays if necessary.</summary>
public static class MiniGamePlays
{
    /// <returns>Null when the next play is free or already paid for.</returns>
    public static Cost? FindPrice(MiniGame game) => MiniGamesUtil.IsPlayUnlockedForMiniGame(game.instanceId)
        ? null
        : game.GetCostForLevel(MiniGamesUtil.GetWinsForMiniGame(game.instanceId));

    /// <summary>Says what a round costs, and which one counts.</summary>
    public static string DescribeRules(MiniGame game)
    {
        var wins = MiniGamesDataUtil.GetIntParameter(game.instanceId, ParameterName.Winsrequired);
        return StringManager.Instance.GetString(
            $"minigame:todolistcard:infotooltip{game.id}",
            [IconUtils.FormatItemQuantityWithInlineIconTag(game.GetCostForLevel(wins)?.components.FirstOrDefault())]);
    }

    /// <summary>Returns the text of a button that starts a play, with the price if there is one.</summary>
    public static string NameButton(MiniGame game, string locId)
    {
        var name = StringManager.Instance.GetString(locId);
        return FindPrice(game)?.components is [var price, ..]
            ? $"{name} {IconUtils.FormatItemQuantityWithInlineIconTag(price)}"
            : name;
    }

    /// <summary>
    /// Lets the next game lead back to the same place in the list, and to the event above whose home screen it is open, if
    /// there is one.
    /// </summary>
    public static void RememberWayBack()
    {
        var list = ProgressModal.CurrentInstance;
        MiniGamesManager.Instance.EventBehindList = list == null ? null : list.LTEventInstance;
        var games = MiniGameUI.CurrentInstance;
        MiniGamesManager.Instance.PositionInList = games == null ? 0 : games.SlotManager.Scrolled;
    }

    /// <summary>Opens the store when the player has too few coins, and continues afterwards.</summary>
    /// <param name="onComplete">Called with whether the game has loaded.</param>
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
