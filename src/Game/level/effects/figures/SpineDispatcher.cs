/*
 * Turns an entity's animation state and skin notifications into playback on one skeleton.
 * OnAnimationState looks up the matching sequence and passes it to Begin, which starts the
 * countdown schedule and writes the duration to the entity. Frame feeds the entity's remaining
 * time to the schedule, whose events call OnStateChanged to play an animation and Idle when the
 * sequence completes. While idling, Frame counts down a random delay and starts a fidget through
 * the same Begin. Started links the entity and reads the clip durations on which the schedule
 * relies.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Shows the animation of an entity's state, stretched to the state's duration. Idles and fidgets in between.
/// </summary>
public sealed class SpineDispatcher : Component, IAnimationStateListener, IAnimationSkinStateListener
{
    public const float kFidgetDelayMin = 5;
    public const float kFidgetDelayMax = 10;

    private const string Nameless = "Expected exactly one skeleton defined. Got in world <";

    private readonly CountdownStateSchedule m_CountdownStateSchedule = new();

    [Authored] internal AnimationSequence[] m_Sequences = [];
    [Authored] internal string m_IdleAnimationName = "Idle";
    [Authored] internal string[] m_FidgetAnimationNames = [];
    [Authored] internal AnimationSkin[] m_Skins = [];
    [Authored] internal SkeletonAnimation m_SkeletonInWorld;

    private Dictionary<string, float> m_StateDurations = [];
    private GameEntity? m_Entity;
    private float m_IdleTimeUntilFidget;
    private bool m_IsIdle;
    private bool m_HasStarted;

    public AnimationSkin[] Skins => m_Skins;

    /// <summary>
    /// Clip names must be unique, since ToDictionary throws on a duplicate key.
    /// </summary>
    public static Dictionary<string, float> GetStateDurations(IEnumerable<SkeletonClip> animations) =>
        animations.ToDictionary(static animation => animation.Name, static animation => animation.Duration);

    /// <returns>Returns null for an unknown state.</returns>
    public static AnimationSequence? GetAnimationNames(AnimationSequence[] sequences, string state, int stateId) =>
        Array.Find(sequences, sequence => sequence.stateId == stateId || sequence.stateName == state);

    /// <summary>
    /// Either the id or the name is enough, and the first match in array order wins: with skins a=1
    /// and b=2, asking for name b and id 1 gives a.
    /// </summary>
    public static string? GetAnimationSkinName(AnimationSkin[] skins, string skinName, int skinId) =>
        Array.Find(skins, skin => skin.skinId == skinId || skin.skinName == skinName)?.skinName;

    /// <param name="duration">Seconds; negative for the animations' own duration.</param>
    public void OnAnimationState(GameEntity entity, string state, int stateId, float duration)
    {
        if (GetAnimationNames(m_Sequences, state, stateId) is not { } sequence)
            return;
        // Resolved before Begin, because the number also becomes the entity's countdown.
        if (duration < 0)
            duration = CountdownStateSchedule.CalculateTotalDuration(m_StateDurations, sequence.animationNames);
        Begin(sequence.animationNames, duration, sequence.loopingIndex);
    }

    public void OnAnimationSkinState(GameEntity entity, string state, int stateId)
    {
        if (GetAnimationSkinName(m_Skins, state, stateId) is { Length: > 0 } name)
            InvokeUtils.ProtectedInvoke(() => SkeletonUtils.SetSkin(m_SkeletonInWorld, name));
    }

    public void OnStateChanged(string animationName, bool loop)
    {
        // Stops Frame from counting towards a fidget while a sequence plays; Idle sets it again.
        m_IsIdle = false;
        Play(animationName, loop);
    }

    public void Idle()
    {
        // Without an idle animation m_IsIdle is not set, so no fidgets follow either.
        if (m_IdleAnimationName.Length == 0)
            return;
        Play(m_IdleAnimationName, loop: true);
        m_IsIdle = true;
        // Visual only, so it must not use the level's random numbers.
        m_IdleTimeUntilFidget = AudioUtils.Chance.Range(kFidgetDelayMin, kFidgetDelayMax);
    }

    public void Play(string animationName, bool loop) =>
        SkeletonUtils.Play(m_SkeletonInWorld, animationName, loop, null);

    public void Fidget()
    {
        // The fidget's remaining time is read from the entity, so one must be linked and enabled.
        if (m_Entity is not { isEnabled: true } || m_FidgetAnimationNames.Length == 0)
            return;
        var name = m_FidgetAnimationNames[AudioUtils.Chance.Range(0, m_FidgetAnimationNames.Length)];
        Begin([name], m_StateDurations.GetValueOrDefault(name), loopingIndex: -1);
    }

    protected override void Started()
    {
        m_HasStarted = true;
        LinkEntity();
        if (m_SkeletonInWorld.Data == null)
        {
            DebugUtils.LogError($"{Nameless}{m_SkeletonInWorld}>");
            return;
        }
        m_StateDurations = GetStateDurations(m_SkeletonInWorld.Data.Clips);
        m_CountdownStateSchedule.OnStateChanged += OnStateChanged;
        m_CountdownStateSchedule.OnSequenceCompleted += Idle;
        Idle();
    }

    protected override void Enabled()
    {
        if (m_HasStarted)
            LinkEntity();
    }

    protected override void Frame()
    {
        // Without an enabled entity that has a countdown, the schedule is told that 0 seconds
        // remain.
        m_CountdownStateSchedule.Update(
            m_Entity is { isEnabled: true, hasCountdown: true } ? CountdownSystem.GetTimeRemaining(m_Entity) : 0);
        if (!m_IsIdle)
            return;
        m_IdleTimeUntilFidget -= Runtime.Clock.FrameTime;
        // The time stays at or below 0 until Idle draws a new delay, so a Fidget that returns
        // early is tried again in the next frame.
        if (m_IdleTimeUntilFidget <= 0)
            Fidget();
    }

    protected override void Destroyed()
    {
        // Removing a handler that was never added does nothing, so this also works if Started
        // returned before subscribing.
        m_CountdownStateSchedule.OnStateChanged -= OnStateChanged;
        m_CountdownStateSchedule.OnSequenceCompleted -= Idle;
        Unlink();
    }

    private void Begin(string[] animationNames, float duration, int loopingIndex)
    {
        m_CountdownStateSchedule.Start(m_StateDurations, animationNames, duration, loopingIndex);
        m_Entity?.ReplaceCountdown(duration);
        m_Entity?.ReplaceTimeRemaining(duration);
    }

    private void LinkEntity()
    {
        var entity = GameEntityLink.LinkEntity(SceneObject);
        // Enabled may run again with the same entity, and registering the listeners once more is
        // avoided here.
        if (entity == m_Entity)
            return;
        // Must come before the assignment, because Unlink removes the listeners from the entity
        // still held in m_Entity.
        Unlink();
        m_Entity = entity;
        entity.AddAnimationStateListener(this);
        entity.AddAnimationSkinStateListener(this);
    }

    private void Unlink()
    {
        // Checked first, so that nothing is removed from a disabled entity or one without the
        // listener component.
        if (m_Entity is { isEnabled: true, hasAnimationStateListener: true })
            m_Entity.RemoveAnimationStateListener(this);
        if (m_Entity is { isEnabled: true, hasAnimationSkinStateListener: true })
            m_Entity.RemoveAnimationSkinStateListener(this);
        m_Entity = null;
    }

    public sealed class AnimationSequence
    {
        public string stateName = "";
        public int stateId;

        /// <summary>Animation repeated for the remaining time; −1 for none.</summary>
        public int loopingIndex = -1;

        public string[] animationNames = [];
    }

    public sealed class AnimationSkin
    {
        public string skinName = "";
        public int skinId;

        public override string ToString() => $"AnimationSkin({skinName}={skinId})";
    }
}
