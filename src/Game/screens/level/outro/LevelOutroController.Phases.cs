using Marrowick.Engine;

namespace Marrowick.Game;

public sealed partial class LevelOutroController
{
    /// <summary>Null while the phases are being prepared.</summary>
    private Phase? m_RunningPhase;

    /// <summary>Earnings that the counters leave out until they have flown there.</summary>
    private (StaticConfig.CurrencyType Type, int Amount)[] Earnings =>
    [
        (StaticConfig.CurrencyType.kCoins, CoinsEarnedThisLevel),
        (StaticConfig.CurrencyType.kGold, GemsEarnedThisLevel),
        (StaticConfig.CurrencyType.TruckBucks, TruckBucksEarnedThisLevel),
        .. (LevelConfigController.Instance.CurrentFinishResponse?.rewards ?? [])
            .Where(static reward => reward.HasEpisodeCurrency())
            .Select(static reward => ((StaticConfig.CurrencyType)reward.refId, reward.quantity)),
    ];

    /// <summary>Timed boosts among the rewards. A boost that has only been prolonged is not included.</summary>
    private IEnumerable<TotemBoostType> StartedTotems => RewardsController.Rewards
        .Where(static reward => reward.type == AwardableItemType.Totem)
        .Select(static reward => StaticConfigController.Instance.GetTotemBoostById(reward.refId)?.type)
        .OfType<TotemBoostType>()
        .Where(static type => TotemModalState.ListHasTotemType(TotemStatusChangeTracker.Instance.AddedTotemQueue, type));

    /// <summary>Makes the counters show the full balance, once nothing more will fly to them.</summary>
    public static void ReleaseEarnings()
    {
        HudDeferredCurrency.Clear();
        HudDeferredCurrency.RemoveStars();
    }

    /// <inheritdoc cref="ILevelOutroSequenceDoneHandler.Prepare"/>
    public void PrepareNextScreen(Action onReady)
    {
        if (m_SequenceDoneHandler is null)
            onReady();
        else
            m_SequenceDoneHandler.Prepare(onReady);
    }

    public override void ServiceUpdate()
    {
        if (Runtime.Input.Touches is not [{ Phase: TouchPhase.Began, IsFromWheel: false }, ..])
            return;
        VenueController.Skip();
        if (m_RunningPhase != null
            && !TutorialState.GetStateVariableValue<bool>(TutorialState.BlockLevelOutroInput)
            // Taps on a window above are not meant for the rewards.
            && SceneManager.Instance is { IsTransitioning: false } scenes && scenes.IsTopLoadedScene(ScenePaths.kLevelOutro))
            OnScreenTapped();
    }

    /// <summary>Handles taps and the back key.</summary>
    public void OnScreenTapped()
    {
        if (m_RunningPhase != null)
            m_RunningPhase.OnScreenTap();
    }

    public void StartWinSequence()
    {
        if (CookingUtils.IsInCookingLevel() && LevelStats is { } stats)
            PayInTruckBucks(stats);
        UpdateRewardCurrencyText();
        if (WinCondition is { } goals)
            (WinConditionView.GlobalWinConditionType, WinConditionView.UseGlobalWinConditionType) =
                (goals.conditionType, true);
        AchievedNewHighScore = BaseWinPointsEarned > PrevBaseWinPointsEarned;
        foreach (var (type, amount) in Earnings)
        {
            HudDeferredCurrency.Add(type, amount);
            HudDeferredCurrency.Split(type, 1);
        }
        HudDeferredCurrency.AddStars(StarsEarnedThisLevel);
        HudDeferredCurrency.AddEnergy(EnergyEarnedThisLevel);
        foreach (var totem in StartedTotems)
        {
            HudDeferredCurrency.AddTotem(totem);
            // The rewards explain it, so that the window in town would only repeat it.
            PlacementUtils.TryCount(ServerTimeController.Instance.GetServerDateTime(), "timed boosts");
        }
        UpdateLeaderboards();
        SceneManager.Instance.ForcePushScene(ScenePaths.kLevelOutro, OnOutroSceneUp, _ => OnSequenceFinished());
    }

    /// <summary>Converts coins paid in a cooking venue to its own currency.</summary>
    private static void PayInTruckBucks(LevelStatsComponent stats)
    {
        const int coins = (int)StaticConfig.CurrencyType.kCoins, truckBucks = (int)StaticConfig.CurrencyType.TruckBucks;
        (stats.truckBucksCollected, stats.coinsCollected) = (stats.coinsCollected, 0);
        var bonus = stats.bonusCurrencyCollected;
        bonus[truckBucks] = bonus.GetValueOrDefault(truckBucks) + bonus.GetValueOrDefault(coins);
        bonus[coins] = 0;
    }

    /// <summary>
    /// Adds the new high score to the local leaderboards, unless the server has already sent updated ones.
    /// </summary>
    private void UpdateLeaderboards()
    {
        if (!AchievedNewHighScore || LTEventUtils.GetLastLevelEventInstance() is not { } instance
            || LevelConfigController.Instance.CurrentFinishResponse is { eventLeaderboard: not null })
            return;
        var points = LTEventUtils.IsEventInstanceOfType(LTEventType.vve, instance)
            ? BaseWinPointsEarned
            : NIPProjectPointUtils.CalculateStreakBonus(BaseWinPointsEarned);
        var (events, added) = (LTEventManager.Instance, points - Math.Max(PrevWinPointsEarned, 0));
        events.AddPlayerLeaderboardScore(new LTEventLevelKey(instance.instanceId), added);
        events.AddPlayerLeaderboardScore(
            new LTEventLevelKey(instance.instanceId, LevelSelectionController.Instance.LastLevelPlayed.path), added);
    }

    private void OnOutroSceneUp(Scene scene)
    {
        GlobalStoreManager.Instance.LoadGlobalStore(canFailSilently: true, null, forceRefresh: false);
        // In these events each shift counts on its own, regardless of earlier results.
        if (LTEventUtils.IsCurrentEventOfType(LTEventType.vve))
            scene.FindAll<Phase1>(withInactive: true).ForEach(static phase => phase.considerFirstTimePlay = true);
        Preload([.. scene.FindAll<Phase>(withInactive: true).Order()], 0);
    }

    private void Preload(Phase[] phases, int index)
    {
        if (index < phases.Length)
        {
            phases[index].PreloadPhase(() => Preload(phases, index + 1));
            return;
        }
        if (CookingUtils.IsInCookingLevel())
        {
            foreach (var window in (AssetPath[])[ScenePaths.kRewardsModal, ScenePaths.kCookingStore])
                SceneUtils.LoadAhead(window, withTextures: true, static () => { });
        }
        // Each way on leads through the town.
        SceneUtils.LoadAhead(ScenePaths.kMap, withTextures: false, static () => { });
        StartPhase(phases, 0);
    }

    private void StartPhase(Phase[] phases, int index)
    {
        if (index == phases.Length)
        {
            OnSequenceFinished();
            return;
        }
        // Not before: the finished level may have opened tutorials, which take a moment to load.
        if (!WillPlayOn)
            FindNextLevel();
        var phase = m_RunningPhase = phases[index];
        phase.SceneObject.IsActive = true;
        LevelOutroPerformanceLog.Instance.OutroPhaseStarted(index);
        phase.StartPhase(() =>
        {
            LevelOutroPerformanceLog.Instance.OutroPhaseFinished(index);
            phase.SceneObject.IsActive = false;
            StartPhase(phases, index + 1);
        });
        if (index > 0 && phases[index - 1].IsSkipped && phase == m_RunningPhase)
            phase.Skip();
    }

    /// <summary>Moves on to the next phase for a tutorial. The first tap skips the running animations.</summary>
    private void OnLevelOutroProgressPhaseStep(GameEvent gameEvent)
    {
        var phase = m_RunningPhase;
        if (phase == null)
            return;
        if (!phase.IsWaitingForTap)
            phase.OnScreenTap();
        phase.OnScreenTap();
    }
}
