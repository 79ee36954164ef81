using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Keeps score, lives and time of a play, and ends it. Other parts of the game only report events to it. A play goes on
/// until time or lives run out, and is won if the score has reached the target by then. From then on the player may also
/// end it.
/// </summary>
public class MG1DataCalculator
    : Component, IMGScoreUpdater, IMGLifeUpdater, IMGTimeUpdater, IMiniGameParamsReceiver, IInitialize
{
    private const float SecondsUntilNextTry = 0.1f;

    /// <summary>By score id.</summary>
    private protected readonly SortedDictionary<int, ScoreUpdate> scores = [];

    private int m_TotalTime, m_AddedTime, m_CurrentLifes;
    private float m_CurrentTime;
    private int m_DisplayedTimeInSeconds;
    private bool m_IsParamsSet;

    public Action<ScoreUpdate, int>? UpdateScore { get; set; }

    public Action<int>? UpdateLife { get; set; }

    public Action<float>? UpdateTimer { get; set; }

    protected IMiniGameParamsHelper? ParamsHelper { get; private set; }

    private protected int Target { get; private set; }

    /// <summary>Score to beat besides the target; null without an opponent.</summary>
    private protected virtual int? OpponentScore => null;

    public virtual bool IsWon => ParamsHelper?.IsWon(GetPlayerScore(ScoreUpdate.PlayerId)) == true;

    public virtual void Initialize() => scores[ScoreUpdate.PlayerId] = ScoreUpdate.OfPlayer(0);

    public virtual void ApplyMiniGameParams(IMiniGameParamsHelper? paramsHelper)
    {
        if (paramsHelper is not null)
        {
            ParamsHelper = paramsHelper;
            m_CurrentTime = m_TotalTime = paramsHelper.GetIntParameter(ParameterName.Gameplaytime);
            m_AddedTime = paramsHelper.GetIntParameter(ParameterName.Addgameplaytime);
            Target = paramsHelper.GetIntParameter(ParameterName.Target);
            m_CurrentLifes = paramsHelper.GetIntParameter(ParameterName.Nooflives);
        }
        m_IsParamsSet = true;
    }

    public void CalculateScore(ScoreUpdate score)
    {
        var line = GetPlayerScore(score.id);
        line = new ScoreUpdate(line.id, line.owner, line.score + score.score);
        scores[score.id] = line;
        CallUpdateScore(line);
    }

    /// <param name="life">Number of lives lost. Negative when a lost play continues, which needs time for the new ones.</param>
    public virtual void CalculateLife(int life)
    {
        m_CurrentLifes -= life;
        if (life < 0 && m_CurrentTime < m_AddedTime)
            CalculateTime(m_AddedTime);
        if (m_CurrentLifes < 1)
            End(GameOverType.Life);
        InvokeUtils.ProtectedInvoke(UpdateLife, m_CurrentLifes);
    }

    /// <summary>Gives the player that many whole seconds. One more is left over when the play ends.</summary>
    public void CalculateTime(int time)
    {
        (m_DisplayedTimeInSeconds, m_CurrentTime) = (time, time + 1);
        InvokeUtils.ProtectedInvoke(UpdateTimer, time);
    }

    /// <summary>Ends a play that is won before its time is up.</summary>
    public void Finish()
    {
        if (MiniGameplayManager.IsPlaying && IsWon)
            End(GameOverType.Timer);
    }

    /// <summary>Creates a missing score with 0 points.</summary>
    public ScoreUpdate GetPlayerScore(int id)
    {
        if (!scores.TryGetValue(id, out var line))
            scores[id] = line = new ScoreUpdate(id, ScoreOwner.Player, 0);
        return line;
    }

    protected virtual void CallUpdateScore(ScoreUpdate score) =>
        InvokeUtils.ProtectedInvoke(UpdateScore, score, Target);

    protected override void Started()
    {
        Initialize();
        Feed();
    }

    protected override void Frame()
    {
        if (!m_IsParamsSet || !MiniGameplayManager.IsPlaying)
            return;
        m_CurrentTime -= Runtime.Clock.FrameTime;
        var seconds = (int)m_CurrentTime;
        if (seconds < 1)
        {
            InvokeUtils.ProtectedInvoke(UpdateTimer, 0f);
            End(GameOverType.Timer);
        }
        else if (seconds != m_DisplayedTimeInSeconds)
        {
            m_DisplayedTimeInSeconds = seconds;
            InvokeUtils.ProtectedInvoke(UpdateTimer, seconds);
        }
    }

    /// <summary>Sends the initial values to the HUD.</summary>
    private void Feed()
    {
        if (this == null)
            return;
        if (!m_IsParamsSet)
        {
            DelayedCallbackExecutor.Instance.Add(Feed, SecondsUntilNextTry);
            return;
        }
        InvokeUtils.ProtectedInvoke(UpdateTimer, m_TotalTime);
        foreach (var line in scores.Values)
            CallUpdateScore(line);
        InvokeUtils.ProtectedInvoke(UpdateLife, m_CurrentLifes);
    }

    private void End(GameOverType reason)
    {
        var (manager, score) = (MiniGameplayManager.Instance, GetPlayerScore(ScoreUpdate.PlayerId).score);
        if (manager == null)
            return;
        if (IsWon)
            manager.WonGame(score);
        else
            manager.GameOver(score, reason, OpponentScore);
    }
}
