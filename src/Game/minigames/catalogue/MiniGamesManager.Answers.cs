namespace Marrowick.Game;

/// <remarks>Handles the server's responses and notifies the callers.</remarks>
public sealed partial class MiniGamesManager
{
    private void GetMiniGamesRequestDelegate(bool succeeded, MiniGamesGetResponse? response)
    {
        if (succeeded)
        {
            m_IsDataAvailable = true;
            DoPostProcessing(response);
        }
        // Callbacks added meanwhile wait for the next response.
        for (var waiting = m_OnGetMinigamesCompleteActions.Count; waiting > 0; waiting--)
            InvokeUtils.ProtectedInvoke(m_OnGetMinigamesCompleteActions.Dequeue(), succeeded);
    }

    private void DoPostProcessing(MiniGamesGetResponse? response)
    {
        if (response is null)
            return;
        m_PlayerData = response.miniGamesPlayerData;
        UseEpisodeTags(response.tagsNotClaimed);
        var games = response.miniGames;
        foreach (var game in games)
            Complete(game);
        var previous = m_MiniGamesList.ToArray();
        ResetAllData(false);
        m_MiniGamesList.Clear();
        m_MiniGamesList.AddRange(games);
        foreach (var game in games)
            m_MiniGames[game.instanceId] = game;
        MiniGamesRemoved.Post([.. previous.Except(games)]);
        MiniGamesAdded.Post([.. games.Except(previous)]);
        AnnounceGames();
        RewardManager.Instance.LoadUncachedRewards(games.SelectMany(static game => game.rewardIds), areLoaded =>
        {
            if (areLoaded)
                OnRewardsLoaded(games);
        });
    }

    /// <summary>
    /// Queues the announcement windows. Each one checks itself whether it is due. Those that could not be shown are
    /// queued again at the next return to town.
    /// </summary>
    private void AnnounceGames()
    {
        foreach (var game in m_MiniGamesList)
            MapContentQueue.TryEnqueue(new MapQContent_MinigamesIntroModal(game, m_AssetRequirementSet));
    }

    /// <summary>Resolves the references in a game's record.</summary>
    private static void Complete(MiniGame game)
    {
        game.DoPostProcessing(MiniGamesDataUtil.ParseParameterName);
        MiniGamesDataUtil.AddMiniGameParamsHelper(game);
        game.DefaultCost = FindCost(game.costToPlayId);
        foreach (var cost in game.dynamicCosts.Values)
            cost.cost = FindCost(cost.costId);

        static Cost? FindCost(int id) => id == 0 ? null : StaticConfigController.Instance.GetCostById(id);
    }

    /// <summary>Collects rewards that the player left behind, as soon as the town has loaded.</summary>
    private void OnRewardsLoaded(MiniGame[] games)
    {
        foreach (var game in games)
            game.Reward = [.. game.rewardIds.Select(RewardManager.Instance.GetRewardSync).OfType<RewardForClient>()];
        if (games.Any(IsToBeClaimed))
            MapContentQueue.TryEnqueue(new MapQContent_GenericAction(
                ContentType.MiniGamesIntroModal,
                () => MiniGamesUtil.ClaimRewards([.. games.Where(IsToBeClaimed).Select(static game => game.instanceId)])));

        bool IsToBeClaimed(MiniGame game) =>
            IsMiniGameCompleted(game.instanceId) && !IsRewardClaimedForMiniGame(game.instanceId);
    }

    /// <summary>Passes on whether a play was used up.</summary>
    private void OnPlayStarted(bool succeeded, MinigameStartResponse? response) => Answer(
        succeeded, response, ref m_MinigameStartAction, () => !IsPlayUnlockedForMiniGame(response!.instanceId));

    /// <summary>Points that were added on the weekly leaderboard, where the best play of each game counts.</summary>
    public int PointsOfLastPlay { get; private set; }

    /// <summary>Whether these points are those by which the last play beats an earlier one.</summary>
    internal bool IsLastPlayRecord { get; private set; }

    /// <summary>Passes on whether the play counts as a win.</summary>
    private void OnPlayCompleted(bool succeeded, MinigameCompleteResponse? response)
    {
        var wins = GetWinsForMiniGame(response?.instanceId ?? NoGame);
        PointsOfLastPlay = response?.points ?? 0;
        IsLastPlayRecord = response?.isRecord == true;
        Answer(
            succeeded, response, ref m_MinigameCompleteAction, () => GetWinsForMiniGame(response!.instanceId) > wins);
    }

    /// <summary>Passes on whether the player may continue.</summary>
    private void OnPlayContinued(bool succeeded, MinigameContinuePlayResponse? response) => Answer(
        succeeded, response, ref m_MinigameContinuePlayAction, () => IsPlayUnlockedForMiniGame(response!.instanceId));

    private void Answer(
        bool succeeded, AMinigameResponse? response, ref Action<bool, int, bool>? callback, Func<bool> result)
    {
        var finished = callback;
        if (!succeeded || response is null)
        {
            InvokeUtils.ProtectedInvoke(finished, false, NoGame, false);
            return;
        }
        m_PlayerData = response.miniGamesPlayerData;
        InvokeUtils.ProtectedInvoke(finished, true, response.instanceId, result());
    }

    private void OnPlayPurchased(bool succeeded, PurchaseMinigameplayResponse? response)
    {
        if (!succeeded || response is null)
        {
            InvokeUtils.ProtectedInvoke(m_PurchaseMinigameplayAction, false, NoGame, false, null);
            return;
        }
        if (response.costs.Length > 0)
        {
            if (TutorialState.GetStateVariableValue<bool>(TutorialState.DecrementDeferredCurrencyWhenBuyingEnergy))
                PlayerDataController.Instance.PayCostsAndDecrementDeferredFromHUD(response.costs);
            else
                PlayerDataController.Instance.PayCosts(response.costs);
        }
        m_PlayerData = response.miniGamesPlayerData;
        InvokeUtils.ProtectedInvoke(
            m_PurchaseMinigameplayAction, true, response.mgInstanceId,
            IsPlayUnlockedForMiniGame(response.mgInstanceId), response.costs);
    }

    private void OnRewardClaimed(bool succeeded, MiniGameRewardClaimResponse? response)
    {
        if (!succeeded || response is null)
        {
            InvokeUtils.ProtectedInvoke(m_MinigameRewardClaimAction, false, NoGame, null);
            return;
        }
        response.HandleClientModelUpdates(false);
        m_PlayerData = response.miniGamesPlayerData;
        InvokeUtils.ProtectedInvoke(m_MinigameRewardClaimAction, true, response.instanceId, response.Rewards);
    }
}
