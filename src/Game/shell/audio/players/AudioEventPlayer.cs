/*
 * Turns lifecycle, visibility and animation events into plays and stops of one sound, or into a
 * request for a music state. The lifecycle overrides and the animation handlers end in
 * HandleGameEvent, which looks the trigger up in PlayEvents and StopEvents and calls
 * PlayAudioEvent or StopAudioEvent. Started hooks the handlers to the skeleton and the frame
 * animation according to those lists, and Destroyed unhooks them by reading the same lists again,
 * so the lists and the animation references must not change in between. m_EventInstance holds the
 * last sound started, the one to which a stop applies.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Plays a sound on events of an object and of one skeleton animation. It listens from the object's first frame until
/// its destruction, even while inactive.
/// </summary>
public sealed class AudioEventPlayer : Component
{
    public List<GameEventTrigger> PlayEvents = [];
    public List<GameEventTrigger> StopEvents = [];

    [Authored] internal AudioPlayer.AudioType m_AudioTypeToPlay;
    [Authored] internal MusicManager.MusicState m_MusicStateToPlay;
    [Authored] internal SkeletonAnimation? m_SpineSkeleton;
    /// <summary>
    /// Event names that raise SpineEvent, compared exactly. While this is empty, no skeleton event
    /// raises it, even if PlayEvents lists it.
    /// </summary>
    [Authored] internal string[] m_SpineEventTrigger = [];
    [Authored] internal string[] m_SpineAnimationTrigger = [];
    [Authored] internal FlashAnimController? m_FlashAnimation;

    /// <summary>Used only when the other one is null.</summary>
    [Authored] internal CanvasFlashAnimController? m_CanvasFlashAnimation;
    [Authored] internal string[] m_FlashAnimStartLabels = [];
    [Authored] internal string[] m_FlashAnimEndLabels = [];

    /// <summary>Does not apply to voices.</summary>
    [Authored] internal bool m_TriggerOnce;
    [Authored] internal bool m_is3dSound;
    /// <summary>
    /// Must not be empty even for music, although music is then chosen by m_MusicStateToPlay and
    /// not by this name.
    /// </summary>
    [Authored] internal string m_AudioEventName = "";
    [Authored] internal AudioPlayer.ObjectStateChecker[] m_OptionalObjectStateChecks = [];

    private AudioEventInstance? m_EventInstance;
    /// <summary>
    /// Set by sound effects only, so m_TriggerOnce does not limit requests for a music state
    /// either.
    /// </summary>
    private bool m_HasTriggered;

    /// <summary>
    /// Has its own numbering, which differs from that of AudioPlayer.GameEventTrigger:
    /// ButtonPressed is 10 here and 5 there. Convert between the two by name, not by number.
    /// </summary>
    public enum GameEventTrigger
    {
        None,
        ObjectStart,
        ObjectDestroy,
        ObjectEnable,
        ObjectDisable,
        SpineEvent,
        SpineAnimationStart,
        SpineAnimationEnd,
        FlashAnimationStart,
        FlashAnimationEnd,

        /// <summary>Never occurs here.</summary>
        ButtonPressed,
        OnRendererBecameVisible,
        OnRendererBecameInvisible,
    }

    public string AudioEventName { get => m_AudioEventName; set => m_AudioEventName = value; }

    private AnimationState? Figure => m_SpineSkeleton == null ? null : m_SpineSkeleton.State;

    private AFlashAnimController? Frames =>
        m_FlashAnimation != null ? m_FlashAnimation : m_CanvasFlashAnimation;

    /// <summary>
    /// Plays once for each matching entry, so two ObjectStart entries make two attempts. Stops come
    /// after plays, so a trigger in both lists stops the sound it has just started.
    /// </summary>
    public void HandleGameEvent(GameEventTrigger trigger)
    {
        for (var i = PlayEvents.Count(play => play == trigger); i > 0; i--)
            PlayAudioEvent();
        if (StopEvents.Contains(trigger))
            StopAudioEvent();
    }

    public void PlayAudioEvent()
    {
        if (m_AudioEventName.Length == 0 || m_TriggerOnce && m_HasTriggered || !OptionalObjectChecksPassed())
            return;
        if (m_AudioTypeToPlay == AudioPlayer.AudioType.Music)
        {
            if (m_MusicStateToPlay != MusicManager.MusicState.NONE)
                MusicManager.Instance.PlayMusicState(m_MusicStateToPlay);
            return;
        }
        if (m_AudioTypeToPlay == AudioPlayer.AudioType.SoundEffects)
        {
            // Keeps a sound effect to one instance: a repeated trigger cuts off the earlier sound
            // and starts it anew. Voices skip this step and may overlap.
            StopAudioEvent();
            m_HasTriggered = true;
        }
        m_EventInstance = AudioManager.Instance.PlaySound(m_AudioEventName, obj: m_is3dSound ? SceneObject : null);
    }

    /// <summary>Does not stop music.</summary>
    public void StopAudioEvent()
    {
        if (m_AudioTypeToPlay != AudioPlayer.AudioType.Music && m_EventInstance?.IsPlaying() == true)
            m_EventInstance.Stop(0);
    }

    public bool OptionalObjectChecksPassed() => AudioPlayer.ObjectStateChecker.Pass(m_OptionalObjectStateChecks);

    public void SubscribeToPlayEvents() => PlayEvents.ForEach(Subscribe);

    public void SubscribeToStopEvents() => StopEvents.ForEach(Subscribe);

    public void UnsubscribeToPlayEvents() => PlayEvents.ForEach(Unsubscribe);

    public void UnsubscribeToStopEvents() => StopEvents.ForEach(Unsubscribe);

    public void OnSpineEvent(TrackEntry entry, SkeletonNews news)
    {
        if (m_SpineEventTrigger.Contains(news.Event.Name))
            HandleGameEvent(GameEventTrigger.SpineEvent);
    }

    public void OnSpineAnimationStart(TrackEntry entry)
    {
        if (m_SpineAnimationTrigger.Contains(entry.Animation.Name))
            HandleGameEvent(GameEventTrigger.SpineAnimationStart);
    }

    public void OnSpineAnimationEnd(TrackEntry entry)
    {
        if (m_SpineAnimationTrigger.Contains(entry.Animation.Name))
            HandleGameEvent(GameEventTrigger.SpineAnimationEnd);
    }

    public void OnFlashAnimationStart(string label)
    {
        if (m_FlashAnimStartLabels.Contains(label))
            HandleGameEvent(GameEventTrigger.FlashAnimationStart);
    }

    public void OnFlashAnimationEnd(string label)
    {
        if (m_FlashAnimEndLabels.Contains(label))
            HandleGameEvent(GameEventTrigger.FlashAnimationEnd);
    }

    protected override void Enabled() => HandleGameEvent(GameEventTrigger.ObjectEnable);

    protected override void Started()
    {
        HandleGameEvent(GameEventTrigger.ObjectStart);
        SubscribeToPlayEvents();
        SubscribeToStopEvents();
    }

    protected override void Disabled() => HandleGameEvent(GameEventTrigger.ObjectDisable);

    /// <summary>
    /// The animations can belong to objects that live on, and their events would keep calling this
    /// player if the handlers stayed attached.
    /// </summary>
    protected override void Destroyed()
    {
        HandleGameEvent(GameEventTrigger.ObjectDestroy);
        UnsubscribeToPlayEvents();
        UnsubscribeToStopEvents();
    }

    protected override void BecameVisible() => HandleGameEvent(GameEventTrigger.OnRendererBecameVisible);

    protected override void BecameInvisible() => HandleGameEvent(GameEventTrigger.OnRendererBecameInvisible);

    /// <summary>
    /// Attaches one handler for one list entry. Triggers other than the five for animations match
    /// no branch and need no handler. A trigger in both lists is attached twice, and each of the
    /// two calls runs HandleGameEvent in full.
    /// </summary>
    private void Subscribe(GameEventTrigger trigger)
    {
        if (Figure is { } figure)
        {
            if (trigger == GameEventTrigger.SpineEvent)
                figure.Happened += OnSpineEvent;
            else if (trigger == GameEventTrigger.SpineAnimationStart)
                figure.Started += OnSpineAnimationStart;
            else if (trigger == GameEventTrigger.SpineAnimationEnd)
                figure.Ended += OnSpineAnimationEnd;
        }
        var frames = Frames;
        if (frames == null)
            return;
        if (trigger == GameEventTrigger.FlashAnimationStart)
            frames.OnAnyLabelStartedEvent += OnFlashAnimationStart;
        else if (trigger == GameEventTrigger.FlashAnimationEnd)
            frames.OnAnyLabelEndedEvent += OnFlashAnimationEnd;
    }

    /// <summary>
    /// Removes one handler per entry, which is as many as Subscribe added: two entries mean two
    /// additions and two removals. Figure and Frames are read afresh, so the handlers come off only
    /// if both still return the objects that Subscribe used.
    /// </summary>
    private void Unsubscribe(GameEventTrigger trigger)
    {
        if (Figure is { } figure)
        {
            if (trigger == GameEventTrigger.SpineEvent)
                figure.Happened -= OnSpineEvent;
            else if (trigger == GameEventTrigger.SpineAnimationStart)
                figure.Started -= OnSpineAnimationStart;
            else if (trigger == GameEventTrigger.SpineAnimationEnd)
                figure.Ended -= OnSpineAnimationEnd;
        }
        var frames = Frames;
        if (frames == null)
            return;
        if (trigger == GameEventTrigger.FlashAnimationStart)
            frames.OnAnyLabelStartedEvent -= OnFlashAnimationStart;
        else if (trigger == GameEventTrigger.FlashAnimationEnd)
            frames.OnAnyLabelEndedEvent -= OnFlashAnimationEnd;
    }
}
