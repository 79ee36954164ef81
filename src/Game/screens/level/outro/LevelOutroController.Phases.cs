using Marrowick.Engine;

namespace Marrowick.Game;

public sealed partial class LevelOutroController
{
    /// <summary>None while they are being prepared.</summary>
    private Phase? m_RunningPhase;

    /// <summary>The counters are to leave it out until it has flown there.</summary>
    private (StaticConfig.CurrencyType Type, int Amount)[] Earnings =>
    [
        (StaticConfig.CurrencyType.kCoins, CoinsEarnedThisLevel),
        (StaticConfig.CurrencyType.kGold, GemsEarnedThisLevel),
        (StaticConfig.CurrencyType.TruckBucks, TruckBucksEarnedThisLevel),
    ];

    public override void ServiceUpdate()
    {
        if (m_RunningPhase != null && Runtime.Input.Touches is [{ Phase: TouchPhase.Began, IsFromWheel: false }, ..]
            && !TutorialState.GetStateVariableValue<bool>(TutorialState.BlockLevelOutroInput))
            OnScreenTapped();
    }

    /// <summary>Also the back key.</summary>
    public void OnScreenTapped()
    {
        if (m_RunningPhase != null)
            m_RunningPhase.OnScreenTap();
    }

    public void StartWinSequence()
    {
        UpdateRewardCurrencyText();
        if (WinCondition is { } goals)
            (WinConditionView.GlobalWinConditionType, WinConditionView.UseGlobalWinConditionType) = (goals.conditionType, true);
        AchievedNewHighScore = BaseWinPointsEarned > PrevBaseWinPointsEarned;
        if (Runtime.Bundles.FindScene(ScenePaths.kLevelOutro.name!) is null)
        {
            OnSequenceFinished();
            return;
        }
        foreach (var (type, amount) in Earnings)
        {
            HudDeferredCurrency.Add(type, amount);
            HudDeferredCurrency.Split(type, 1);
        }
        SceneManager.Instance.ForcePushScene(ScenePaths.kLevelOutro, OnOutroSceneUp, _ => SkipPhases());
    }

    private void OnOutroSceneUp(Scene scene)
    {
        Phase[] phases = [.. scene.FindAll<Phase>(withInactive: true).Order()];
        if (phases.Length == 0)
        {
            SkipPhases();
            return;
        }
        Preload(phases, 0);
        GlobalStoreManager.Instance.LoadGlobalStore(canFailSilently: true, null, forceRefresh: false);
    }

    /// <summary>Nothing will fly to the counters.</summary>
    private void SkipPhases()
    {
        HudDeferredCurrency.Clear();
        OnSequenceFinished();
    }

    private void Preload(Phase[] phases, int index)
    {
        if (index < phases.Length)
            phases[index].PreloadPhase(() => Preload(phases, index + 1));
        else
            StartPhase(phases, 0);
    }

    private void StartPhase(Phase[] phases, int index)
    {
        if (index == phases.Length)
        {
            OnSequenceFinished();
            return;
        }
        var phase = m_RunningPhase = phases[index];
        phase.SceneObject.IsActive = true;
        phase.StartPhase(() =>
        {
            phase.SceneObject.IsActive = false;
            StartPhase(phases, index + 1);
        });
    }

    /// <summary>A tutorial goes on to the next phase: one that is still moving is hurried first.</summary>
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
