using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Ends the shift early, with everything earned so far. A press on the offer replaces it with a question, which is larger.
/// It appears when all goals are reached, unless the shift soon ends anyway, and stays until then.
/// </summary>
public sealed class FinishShiftButton : Component
{
    /// <summary>Seconds in which a press may still be meant for what was there before.</summary>
    private const double SurpriseTime = 0.8;

    /// <summary>Seconds for the second press.</summary>
    private const double TimeToConfirm = 8;

    private const float SwellSeconds = 0.4f;

    [Authored] internal SceneObject m_Offer = null!;
    [Authored] internal SceneObject m_Question = null!;
    [Authored] internal Label m_QuestionText = null!;

    private double m_ShownAt, m_AskedAt;

    public static bool IsWorthwhile =>
        WinConditionUtils.CanFinishSelectedLevel() && LevelStateUtils.IsWorthFinishing(Contexts.sharedInstance.game);

    public void OnPressed()
    {
        if (Runtime.Clock.GameTime < m_ShownAt + SurpriseTime)
            return;
        if (m_AskedAt > 0)
        {
            SceneObject.IsActive = false;
            PerformEndLevelSystem.Finish();
            return;
        }
        m_AskedAt = Runtime.Clock.GameTime;
        m_QuestionText.Text = StringManager.Instance.GetString(
            LiesAnythingOnTables() ? "Shift:CollectAndFinish" : "Shift:FinishNow");
        ShowQuestion(true);
        m_Question.Transform.LocalScale = new Vector3(0.6f);
        m_Question.Transform.TweenScale(1, SwellSeconds).WithEase(Ease.OutBack);
    }

    protected override void Enabled()
    {
        m_ShownAt = Runtime.Clock.GameTime;
        Reset();
    }

    protected override void Frame()
    {
        if (Contexts.sharedInstance.game.GetGroup(LevelStateUtils.EndedOrEnding).First is not null)
            SceneObject.IsActive = false;
        else if (m_AskedAt > 0 && Runtime.Clock.GameTime > m_AskedAt + TimeToConfirm)
            Reset();
    }

    private static bool LiesAnythingOnTables()
    {
        var game = Contexts.sharedInstance.game;
        return Array.Exists(
            game.GetGroup(GameMatcher.CustomerStation).GetEntities(),
            table => InventoryFilterUtils.FoundAnySpawnedLoot(table, game));
    }

    private void Reset()
    {
        m_AskedAt = 0;
        ShowQuestion(false);
    }

    private void ShowQuestion(bool isAsking)
    {
        m_Offer.IsActive = !isAsking;
        m_Question.IsActive = isAsking;
    }
}
