using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays and stops its sound on the animations and animation events of a skeleton.</summary>
public sealed class AudioPlayerSpine : AudioPlayer
{
    /// <summary>Whether the skeleton is on a canvas.</summary>
    [Authored] internal bool m_IsSkeletonGraphic;

    /// <summary>Null uses the one on the same object. This also applies to the canvas skeleton.</summary>
    [Authored] internal SkeletonAnimation? m_SpineSkeleton;
    [Authored] internal SkeletonGraphic? m_SpineGraphic;
    [Authored] internal string[] m_SpineEventTrigger = [];
    [Authored] internal string[] m_StartLabelsToListenFor = [];
    [Authored] internal string[] m_StopOnLabelEnd = [];
    [Authored] internal string[] m_StopOnLabelStart = [];

    private AnimationState? m_SpineAnimationState;

    public void Init()
    {
        if (m_IsSkeletonGraphic)
        {
            if (m_SpineGraphic == null)
                m_SpineGraphic = GetComponent<SkeletonGraphic>();
            m_SpineAnimationState = m_SpineGraphic == null ? null : m_SpineGraphic.State;
        }
        else
        {
            if (m_SpineSkeleton == null)
                m_SpineSkeleton = GetComponent<SkeletonAnimation>();
            m_SpineAnimationState = m_SpineSkeleton == null ? null : m_SpineSkeleton.State;
        }
    }

    public void SubscribeToEvents()
    {
        if (m_SpineAnimationState is not { } state)
            return;
        if (m_StartLabelsToListenFor.Length > 0 || m_StopOnLabelStart.Length > 0)
            state.Started += OnSpineAnimStart;
        if (m_StopOnLabelEnd.Length > 0)
            state.Ended += OnSpineAnimEnd;
        if (m_SpineEventTrigger.Length > 0)
            state.Happened += OnSpineEvent;
    }

    public void UnsubscribeToEvents()
    {
        if (m_SpineAnimationState is not { } state)
            return;
        state.Started -= OnSpineAnimStart;
        state.Ended -= OnSpineAnimEnd;
        state.Happened -= OnSpineEvent;
    }

    /// <summary>Streamed content may have replaced the skeleton.</summary>
    public void OnStreamedIn(MapStreamingNode node)
    {
        UnsubscribeToEvents();
        Init();
        SubscribeToEvents();
    }

    /// <summary>An animation that is both a start and a stop trigger restarts the sound.</summary>
    public void OnSpineAnimStart(TrackEntry entry)
    {
        if (m_StopOnLabelStart.Contains(entry.Animation.Name))
            StopAudioEvent();
        if (m_StartLabelsToListenFor.Contains(entry.Animation.Name))
            PlayAudioEvent();
    }

    public void OnSpineAnimEnd(TrackEntry entry)
    {
        if (m_StopOnLabelEnd.Contains(entry.Animation.Name))
            StopAudioEvent();
    }

    public void OnSpineEvent(TrackEntry entry, SkeletonNews news)
    {
        if (m_SpineEventTrigger.Contains(news.Event.Name))
            PlayAudioEvent();
    }

    public void OnSpineAnimDisabled() => StopAudioEvent();

    protected override void Started()
    {
        Init();
        SubscribeToEvents();
    }

    protected override void Destroyed() => UnsubscribeToEvents();
}
