using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Crab that plays volleyball. It pauses with the game.</summary>
public abstract class AMG9Crab : Component, IMiniGameParamsReceiver, IMiniGameplayEventsReceiver
{
    /// <summary>The crab's slot, its usual picture and the sad one.</summary>
    internal const string Shell = "crab", SadShell = "sad";

    private const float StepVolume = 0.3f;

    /// <summary>Distance of the shell from the middle of the net at which the claws touch it.</summary>
    internal const float NearestToNet = 1.8f;

    /// <summary>Seconds for which it is glad or sad after a rally.</summary>
    private const float MoodSeconds = 1.6f;

    [Authored] internal SkeletonAnimation m_SkeletonAnimation = null!;
    [Authored] internal RigidBody m_Body = null!;
    [Authored] internal Collider m_Net = null!;
    [Authored] internal CircleCollider m_Shell = null!;

    private AudioEventInstance? m_CrabWalkAudioInstance;
    private string m_CurrentAnimState = "Idle";
    private bool m_IsHeard;
    private float m_SecondsOfMood;

    /// <summary>Units per second.</summary>
    private protected float m_Speed = 5;
    private protected bool m_IsGrounded;

    /// <summary>False while it pushes against a fence.</summary>
    private protected bool m_CanPlayFootSteps = true;

    /// <summary>Also in the moment in which it leaves the ground.</summary>
    internal bool IsJumping => !m_IsGrounded || m_Body.Velocity.Y > 1;

    /// <summary>Whether it is still glad or sad about the last rally.</summary>
    private protected bool HasMood => m_SecondsOfMood > 0;

    private protected bool HasFootSteps => m_IsGrounded && m_CanPlayFootSteps;

    public abstract void ApplyMiniGameParams(IMiniGameParamsHelper? paramsHelper);

    public virtual void GameStartEvent() { }

    public virtual void GamePausedEvent() => StopFootSteps();

    public virtual void GameOverEvent(GameOverType type) => StopFootSteps();

    /// <summary>Shows who has won the rally. After the last one, the crab stays as it is.</summary>
    internal virtual void EndRally(bool hasWon)
    {
        m_SecondsOfMood = MoodSeconds;
        m_SkeletonAnimation.Skeleton?.Show(Shell, hasWon ? Shell : SadShell);
        if (hasWon)
            Animate("Glad");
    }

    protected override void Frame()
    {
        m_Body.IsSimulated = MiniGameplayManager.IsPlaying;
        if (HasMood && m_Body.IsSimulated)
        {
            m_SecondsOfMood -= Runtime.Clock.FrameTime;
            if (!HasMood)
            {
                m_SkeletonAnimation.Skeleton?.Show(Shell, Shell);
                Animate(m_Body.Velocity.X == 0 ? "Idle" : "Walk");
            }
        }
        // The end of a won play is not announced, so the sound is stopped here.
        if (m_IsHeard && !m_Body.IsSimulated)
            StopFootSteps();
    }

    protected override void CollisionEntered(Collision collision) => Touch(collision, isTouching: true);

    protected override void CollisionLeft(Collision collision)
    {
        if (MiniGameplayManager.IsPlaying && Live.Exists(collision.Other))
            Touch(collision, isTouching: false);
    }

    protected override void Destroyed() => StopFootSteps();

    private protected abstract bool IsGround(string tag);

    /// <summary>Limits a horizontal speed so that the crab stays beside the net.</summary>
    private protected float StopAtNet(float speed)
    {
        var (place, net) = (Transform.Position.X + m_Shell.Offset.X, m_Net.Bounds.Centre.X);
        var nearest = net + (place < net ? -NearestToNet : NearestToNet);
        var most = (nearest - place) / (float)Physics.StepLength;
        return place < net ? Math.Min(speed, most) : Math.Max(speed, most);
    }

    private protected void Move(bool isWalking, bool hasFootSteps)
    {
        if (isWalking || m_CurrentAnimState != "Glad")
            Animate(isWalking ? "Walk" : "Idle");
        if (hasFootSteps == m_IsHeard || !MiniGamesUtil.IsAudioLoaded())
            return;
        m_IsHeard = hasFootSteps;
        if (!hasFootSteps)
        {
            m_CrabWalkAudioInstance?.DoStop();
            return;
        }
        m_CrabWalkAudioInstance ??= AudioManager.Instance.PlaySound("event:/sfx/Minigames/Crab_walking_loop");
        if (m_CrabWalkAudioInstance is null)
            return;
        m_CrabWalkAudioInstance.Volume = StepVolume;
        m_CrabWalkAudioInstance.Start();
    }

    private void Animate(string animation)
    {
        if (animation == m_CurrentAnimState)
            return;
        m_CurrentAnimState = animation;
        SkeletonUtils.Play(m_SkeletonAnimation, animation, animationLoop: true, null);
    }

    private void StopFootSteps()
    {
        m_CrabWalkAudioInstance?.DoStop();
        m_IsHeard = false;
    }

    private void Touch(Collision collision, bool isTouching)
    {
        var tag = collision.Other.SceneObject.Tag;
        if (IsGround(tag))
            m_IsGrounded = isTouching;
        else if (tag == MiniGameTags.Fence)
            m_CanPlayFootSteps = !isTouching;
    }
}
