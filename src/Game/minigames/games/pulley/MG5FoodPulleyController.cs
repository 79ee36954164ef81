using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Two sides haul up food and score a point for each delivery. The opponent has a fixed speed; the player gets faster
/// with each tap, and stops when idle. When a lost play continues, the opponent rests, so that the score to beat
/// stays as it was offered.
/// </summary>
public sealed class MG5FoodPulleyController : Component, IMiniGameplayEventsReceiver, ITapListener,
    IMiniGameParamsReceiver, IMGScoreUpdateTrigger, IMGLifeUpdateTrigger
{
    private const string Sounds = "event:/sfx/Minigames/";
    private const float BaseSpeed = 0.75f;

    /// <summary>Smaller speed changes are ignored.</summary>
    private const float LeastChange = 0.01f;

    /// <summary>Opponent's animation.</summary>
    [Authored] internal SkeletonAnimation userAnim1 = null!;

    /// <summary>Player's animation.</summary>
    [Authored] internal SkeletonAnimation userAnim2 = null!;

    /// <summary>Figures who turn the cranks.</summary>
    [Authored] internal SkeletonGraphic? m_Player, m_Opponent;

    /// <summary>Animation event that scores a point.</summary>
    [Authored] internal string m_EventName = "Food";

    private float m_EnemySpeed = BaseSpeed, m_PlayerSpeed = 1, m_IdleTimeToResetSpeed = 5;
    private bool m_ParamsSet, m_IsOpponentResting, m_IsHauling;

    /// <summary>Seconds since the last tap.</summary>
    private float m_T;
    private AudioEventInstance? m_AudioEventInstance;

    public Action<ScoreUpdate>? UpdateScore { get; set; }

    public Action<int>? UpdateLife { get; set; }

    public IMiniGameParamsHelper? ParamsHelper { get; set; }

    public void ApplyMiniGameParams(IMiniGameParamsHelper? paramsHelper)
    {
        if (paramsHelper is not null)
        {
            if (ParamsHelper is null)
            {
                Listen(userAnim1, new ScoreUpdate(MG5DataCalculator.EnemyId, ScoreOwner.Enemy, 1));
                Listen(userAnim2, ScoreUpdate.OfPlayer(1));
            }
            ParamsHelper = paramsHelper;
            m_EnemySpeed = paramsHelper.GetFloatParameter(ParameterName.Enemyspeeds);
            m_PlayerSpeed = BaseSpeed;
            m_IdleTimeToResetSpeed = paramsHelper.GetIntParameter(ParameterName.Idletimetoresetspeed);
        }
        m_ParamsSet = true;
    }

    public void GameStartEvent()
    {
        m_AudioEventInstance ??= AudioManager.Instance.PlaySound(Sounds + "conveyor_belt");
        if (m_AudioEventInstance?.IsPlaying() == false)
            m_AudioEventInstance.Start();
    }

    public void GameOverEvent(GameOverType type)
    {
        m_IsOpponentResting = true;
        // A late moment of the round, in which no point hangs in the air.
        SkeletonUtils.SetCurrentTrackTime(userAnim1, 0, 0.95f);
        if (m_Opponent != null)
            SkeletonUtils.PlayLoop(m_Opponent.State, "Idle", 0, loop: true);
    }

    public void Tapped(Vector2 position)
    {
        if (!m_ParamsSet || !MiniGameplayManager.IsPlaying)
            return;
        if (ParamsHelper is not null)
            m_PlayerSpeed = ParamsHelper.ApplyDifficultyParams(m_PlayerSpeed, ParameterName.Playerspeedincrese);
        (m_T, m_IsHauling) = (0, true);
    }

    protected override void Frame()
    {
        var isRunning = m_ParamsSet && MiniGameplayManager.IsPlaying;
        if (isRunning)
        {
            m_T += Runtime.Clock.FrameTime;
            if (m_T >= m_IdleTimeToResetSpeed)
                (m_PlayerSpeed, m_IsHauling) = (BaseSpeed, false);
        }
        ApplySpeed(userAnim1, isRunning && !m_IsOpponentResting ? m_EnemySpeed : 0);
        ApplySpeed(userAnim2, isRunning && m_IsHauling ? m_PlayerSpeed : 0);
        KeepHandOnCrank(m_Opponent, userAnim1);
        KeepHandOnCrank(m_Player, userAnim2);
        // Pauses the sound, which would continue behind the result screen.
        if (m_AudioEventInstance is not null)
            m_AudioEventInstance.Paused = !isRunning;
    }

    protected override void Destroyed() => m_AudioEventInstance?.DoStop();

    private static void ApplySpeed(SkeletonAnimation figure, float speed)
    {
        if (speed == 0 || MathF.Abs(figure.TimeScale - speed) > LeastChange)
            figure.TimeScale = speed;
    }

    /// <summary>The figure's movement goes round with the crank, at any speed.</summary>
    private static void KeepHandOnCrank(SkeletonGraphic? figure, SkeletonAnimation winch)
    {
        if (figure == null || figure.State?.GetCurrent(0) is not { Animation.Name: "Cranking" } movement
            || winch.State?.GetCurrent(0) is not { } turning)
            return;
        (movement.TrackTime, movement.TimeScale) = (turning.TrackTime, winch.TimeScale);
    }

    private void Listen(SkeletonAnimation figure, ScoreUpdate point) => figure.State!.Happened += (_, news) =>
    {
        if (news.Event.Name != m_EventName || !MiniGameplayManager.IsPlaying)
            return;
        AudioManager.Instance.PlaySound(Sounds + "chewing");
        InvokeUtils.ProtectedInvoke(UpdateScore, point);
    };
}
