using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>High striker. Each tap drives the puck up; fast tapping rings the bell.</summary>
public sealed class HammerGameTap : MapTap
{
    private const float SlowestBounce = -1;
    private const float Bounce = -0.4f;

    /// <summary>Time step of the simulation in seconds.</summary>
    private const float StepLength = 0.02f;

    /// <summary>Nearly stops the animation, whose position is set from the puck's height.</summary>
    private const float HeldTimeScale = 0.01f;

    [Authored] internal string idleAnim = "Idle";
    [Authored] internal string hitAnim = "HitTop";

    /// <summary>Relative time in <see cref="hitAnim"/> at which the puck is at the top.</summary>
    [Authored] internal float hitAnimMaxT = 0.16f;

    /// <summary>Relative time at which the puck is at the bottom.</summary>
    [Authored] internal float hitAnimMinT = 0.001f;

    /// <summary>Hardpoint that is kept free during the game. Nobody can play while a character is there.</summary>
    [Authored] internal MapHardpoint? characterHardpoint;

    /// <summary>Tower heights per second.</summary>
    [Authored] internal float speedOnHit = 1;

    [Authored] internal float acceleration = -10;

    [Authored] internal string tapSound = "";

    /// <summary>Place above the tower for a bubble that says what the game is for, once.</summary>
    [Authored] internal SceneObject? bubblePlace;

    private SkeletonAnimation? m_HammerGameSpine;
    private AnimationState? m_ListenedTo;
    private bool m_HardpointReserved;
    private bool m_HasExplained;
    private float m_CurrentSpeed;

    public bool isTapping { get; private set; }

    public bool isVictory { get; private set; }

    /// <summary>Height of the puck; 1 is the top.</summary>
    public float currentHeight { get; private set; }

    public override bool OnMapTap(Event tapEvent, Vector2 hitPt)
    {
        if (tapEvent != Event.Tap || (!m_HardpointReserved && characterHardpoint != null
            && MapHardpointManager.Instance.IsReserved(characterHardpoint)))
            return false;
        AudioManager.Instance.PlaySound(tapSound);
        GotoTapping();
        Explain();
        return true;
    }

    public void GotoTapping()
    {
        if (isVictory)
            return;
        if (!isTapping)
            StandAtRest();
        isTapping = true;
        Run(loops: false, HeldTimeScale);
        m_CurrentSpeed = speedOnHit;
        if (m_HardpointReserved || characterHardpoint == null)
            return;
        MapHardpointManager.Instance.ReserveHardpoint(characterHardpoint);
        m_HardpointReserved = true;
    }

    public void GotoIdle()
    {
        (isTapping, isVictory, currentHeight, m_CurrentSpeed) = (false, false, 0, 0);
        Run(loops: true, 1);
        StandAtRest();
        SkeletonUtils.ScrubAnimationTo(m_HammerGameSpine, idleAnim, 0);
        Unreserve();
    }

    public void GotoVictory()
    {
        isVictory = true;
        Run(loops: false, 1);
        m_ListenedTo = m_HammerGameSpine == null ? null : m_HammerGameSpine.State;
        if (m_ListenedTo is null)
            GotoIdle();
        else
            m_ListenedTo.Completed += VictoryComplete;
    }

    public void VictoryComplete(TrackEntry entry)
    {
        StopListening();
        GotoIdle();
    }

    protected override void Started()
    {
        base.Started();
        m_HammerGameSpine = SceneObject.FindBelow<SkeletonAnimation>(withInactive: true);
    }

    protected override void PhysicsStep()
    {
        if (!isTapping || isVictory)
            return;
        if (currentHeight >= 1)
        {
            GotoVictory();
            return;
        }
        currentHeight += m_CurrentSpeed * StepLength;
        m_CurrentSpeed += acceleration * StepLength;
        if (currentHeight < 0)
        {
            currentHeight = 0;
            if (m_CurrentSpeed >= SlowestBounce)
            {
                GotoIdle();
                return;
            }
            m_CurrentSpeed *= Bounce;
        }
        SkeletonUtils.ScrubAnimationTo(
            m_HammerGameSpine, hitAnim, float.Lerp(hitAnimMinT, hitAnimMaxT, Math.Clamp(currentHeight, 0, 1)));
    }

    protected override void Destroyed()
    {
        StopListening();
        Unreserve();
    }

    private void Explain()
    {
        if (m_HasExplained || bubblePlace == null)
            return;
        m_HasExplained = true;
        MapSpeechBubble.Show("Map:StrengthTester", bubblePlace.Transform.Position.AsVector2());
    }

    private void StandAtRest()
    {
        if (m_HammerGameSpine != null)
            m_HammerGameSpine.Skeleton?.ResetSlots();
    }

    private void Run(bool loops, float timeScale)
    {
        SkeletonUtils.SetLoop(m_HammerGameSpine, loops);
        SkeletonUtils.SetTimeScale(m_HammerGameSpine, timeScale);
    }

    private void StopListening()
    {
        if (m_ListenedTo is not null)
            m_ListenedTo.Completed -= VictoryComplete;
        m_ListenedTo = null;
    }

    private void Unreserve()
    {
        if (m_HardpointReserved && characterHardpoint != null)
            MapHardpointManager.Instance.UnreserveHardpoint(characterHardpoint);
        m_HardpointReserved = false;
    }
}
