using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public class MG1GamePlayUI : MiniGamePlayUI, IMGScoreReceiver, IMGLifeReceiver, IMGTimeReceiver
{
    private const float LossSeconds = 0.6f;

    [Authored] internal BlinkText? m_BlinkText;

    /// <summary>Colour of a score that has reached the target.</summary>
    [Authored] internal Colour m_ReachedColour;

    /// <summary>Says that the win is safe. Null in a race, where the opponent can still catch up.</summary>
    [Authored] internal SceneObject? m_WonNote;

    private int m_Lifes;

    public virtual void UpdateScoreText(ScoreUpdate score, int target)
    {
        var unit = GetScoreUIUnitofId(score.id);
        var isReached = target >= 1 && score.score >= target;
        // After the win the player plays for points, which have no target.
        var hasTarget = target >= 1 && !(isReached && m_Keeper.IsWon);
        unit.Show(hasTarget ? StringUtils.FormatNumbers($"{score.score}/{target}") : StringUtils.FormatNumber(score.score));
        if (isReached && unit.text != null)
            unit.text.Colour = m_ReachedColour;
        ShowExit(isWon: m_Keeper.IsWon);
        SceneNodeView.SetActive(m_WonNote, m_Keeper.IsWon);
    }

    /// <summary>A lost life shakes the heart; sparks are for gains.</summary>
    public virtual void UpdateLifeCountText(int lifes)
    {
        var isLoss = lifes < m_Lifes;
        m_Lifes = lifes;
        m_LifeUnit.Show($"{lifes}", hasFlash: !isLoss);
        if (isLoss && m_LifeUnit.icon != null)
            m_LifeUnit.icon.Transform.ShakeAngles(LossSeconds, new ShakeForm(new Vector3(0, 0, 30)));
    }

    public virtual void UpdateTimerUI(float seconds)
    {
        if (m_TimerUnit.text == null)
            DebugUtils.LogError("timer . text is null");
        else
            m_TimerUnit.text.Text = TimeFormatUtils.TextFormatTimeToTwoUnits((int)seconds);
    }

    protected override void Started()
    {
        base.Started();
        Initialize();
    }

    protected virtual void Initialize()
    {
        InitScoreUI();
        InitTimerUI();
        InitLifeCountUI();
    }

    protected virtual void InitScoreUI()
    {
        foreach (var unit in scoreUnitsDict.Values)
            SceneNodeView.SetActive(unit.parent, true);
    }

    protected virtual void InitLifeCountUI() => SceneNodeView.SetActive(m_LifeUnit.parent, true);

    protected virtual void InitTimerUI() => SceneNodeView.SetActive(m_TimerUnit.parent, true);
}
