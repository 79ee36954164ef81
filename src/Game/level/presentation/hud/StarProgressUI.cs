using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Goal bar of the level. If there is only one goal, its target is shown instead of stars.</summary>
public sealed class StarProgressUI : Component
{
    private static readonly AssetPath s_BurstHeartPath = new("bundle_particles_effects", "burstHeart");

    public Image? coinImage;
    public Image? heartImage;
    public Image? customerImage;

    /// <summary>Icon of the event that the level belongs to.</summary>
    public AsyncImageLAF? projectPointImage;

    /// <summary>Plays a different burst for each type of goal.</summary>
    public CollectToTarget? collectToTargetObj;

    public SceneObject? goalText;
    public SceneObject? goalCompleteText;
    [Authored] internal SceneObject m_StarsParent;

    /// <summary>Shown once the only goal is reached.</summary>
    [Authored] internal SceneObject? m_Finish;

    /// <summary>
    /// Hides the bar behind the offer to continue, whose own bar also counts what the remaining guests will pay. It is
    /// back during the countdown.
    /// </summary>
    [Authored] internal CanvasGroup? m_Group;

    private Level.WinCondition? m_OnlyGoal;

    /// <summary>Number at that goal. In events it is the player's best result, if that is higher.</summary>
    private int m_Target;

    private SceneObject? m_BurstParticleObj;

    public static string BurstLabelOf(Level.WinConditionType goal) => goal switch
    {
        Level.WinConditionType.Hearts => "burst_hearts",
        Level.WinConditionType.Customers => "burst_customer",
        _ => "burst_coins",
    };

    public void SetWinCondition(Level.WinCondition winCondition)
    {
        SceneNodeView.SetActive(coinImage, winCondition.type == Level.WinConditionType.Coins);
        SceneNodeView.SetActive(heartImage, winCondition.type == Level.WinConditionType.Hearts);
        SceneNodeView.SetActive(customerImage, winCondition.type == Level.WinConditionType.Customers);
        var isOfEvent = winCondition.type == Level.WinConditionType.ProjectPoints;
        var eventIcon = isOfEvent ? LTEventUtils.GetCurrentEvent()?.GetPPIconInGame() : null;
        SceneNodeView.SetActive(projectPointImage, eventIcon is not null);
        if (eventIcon is not null && projectPointImage != null)
            projectPointImage.SetSpriteAsync(eventIcon);
        SetBurst(winCondition.type);
        if (!VIPUtils.IsInVIPLevel() && !LTEventUtils.IsCurrentEventOfType(LTEventType.vve))
            return;
        m_OnlyGoal = winCondition;
        m_Target = WinConditionUtils.GetPreviousHighScoreOrTarget(winCondition);
        SceneNodeView.SetActive(goalText, true);
        SceneNodeView.SetActive(m_StarsParent, false);
        Write(goalText, m_Target);
        Write(goalCompleteText, m_Target);
    }

    protected override void Started() => GameEventManager.AddObserver<LevelStatsUpdated>(OnLevelStatsUpdated);

    protected override void Frame()
    {
        if (m_Group != null)
            m_Group.Alpha = SceneManager.Instance.IsTopLoadedScene(ScenePaths.kPayToContinueModal)
                && !Contexts.sharedInstance.game.isCountingIn ? 0 : 1;
    }

    protected override void Destroyed() => GameEventManager.RemoveObserver<LevelStatsUpdated>(OnLevelStatsUpdated);

    /// <summary>Sets the burst effect of the goal type. Hearts use particles if available.</summary>
    private void SetBurst(Level.WinConditionType goal)
    {
        if (collectToTargetObj == null)
            return;
        collectToTargetObj.animLabels = [BurstLabelOf(goal)];
        if (goal != Level.WinConditionType.Hearts || m_BurstParticleObj != null)
            return;
        m_BurstParticleObj = DLCController.Instance.AssetLoader.LoadImmediately<SceneObject>(
            s_BurstHeartPath, instantiateIfPrefab: true, failSilently: true);
        if (m_BurstParticleObj != null)
            collectToTargetObj.ReplaceFlashAnimWithParticleSystem(m_BurstParticleObj);
    }

    private void OnLevelStatsUpdated(GameEvent gameEvent)
    {
        var stats = ((LevelStatsUpdated)gameEvent).LevelStats;
        if (m_OnlyGoal is not { } goal
            || WinConditionTracker.GetPointsForWinCondition(stats, goal.type) < m_Target)
            return;
        m_OnlyGoal = null;
        SceneNodeView.SetActive(goalText, false);
        SceneNodeView.SetActive(goalCompleteText, true);
        SceneNodeView.SetActive(m_Finish, FinishShiftButton.IsPossible);
        // Says what going on is good for.
        if (goal.type == Level.WinConditionType.ProjectPoints)
            HelperUtils.AddSpeechBubble(Contexts.sharedInstance.game, "HelperMorePoints");
    }

    private static void Write(SceneObject? owner, int target)
    {
        if (owner != null && owner.FindBelow<Label>(withInactive: true) is var label && label != null)
            label.Text = StringUtils.FormatNumber(target);
    }
}
