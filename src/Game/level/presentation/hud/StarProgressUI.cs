using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// The goal bar: shows what this level is about. In a VIP level one number stands in place of the stars.
/// </summary>
public sealed class StarProgressUI : Component
{
    public Image? coinImage;
    public Image? heartImage;
    public Image? customerImage;

    /// <summary>Has a burst for each sort of goal.</summary>
    public CollectToTarget? collectToTargetObj;

    public SceneObject? goalText;
    public SceneObject? goalCompleteText;
    [Authored] internal SceneObject? m_StarsParent;

    private Level.WinCondition? m_OpenVIPGoal;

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
        if (collectToTargetObj != null)
            collectToTargetObj.animLabels = [BurstLabelOf(winCondition.type)];
        if (!VIPUtils.IsInVIPLevel())
            return;
        m_OpenVIPGoal = winCondition;
        SceneNodeView.SetActive(goalText, true);
        SceneNodeView.SetActive(m_StarsParent, false);
        Write(goalText, winCondition.target);
        Write(goalCompleteText, winCondition.target);
    }

    protected override void Started() => GameEventManager.AddObserver<LevelStatsUpdated>(OnLevelStatsUpdated);

    protected override void Destroyed() => GameEventManager.RemoveObserver<LevelStatsUpdated>(OnLevelStatsUpdated);

    private void OnLevelStatsUpdated(GameEvent gameEvent)
    {
        var stats = ((LevelStatsUpdated)gameEvent).LevelStats;
        if (m_OpenVIPGoal is not { } goal
            || WinConditionTracker.GetPointsForWinCondition(stats, goal.type) < goal.target)
            return;
        m_OpenVIPGoal = null;
        SceneNodeView.SetActive(goalText, false);
        SceneNodeView.SetActive(goalCompleteText, true);
    }

    private static void Write(SceneObject? owner, int target)
    {
        if (owner != null && owner.FindBelow<Label>(withInactive: true) is var label && label != null)
            label.Text = target.ToString();
    }
}
