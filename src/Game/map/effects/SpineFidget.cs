/*
 * Alternates between a figure's normal animation and short fidgets. ArmDelayedFidget schedules
 * PlayFidget after a random time; PlayFidget remembers the current animation and starts another,
 * and its end leads to EndFidget, which restores the old one and arms the next wait. A single
 * animation reports its end through the state's Completed event, a sequence through its own
 * callback. PlayFidget can also be called directly, and isPlayingFidget keeps fidgets from
 * overlapping. When the map node unloads its data, a running fidget is ended as well.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays short animations of a figure in town now and then, and then returns to the previous one.</summary>
public sealed class SpineFidget : Component
{
    /// <summary>Seconds, like the next field.</summary>
    [Authored] internal float minRandomDelayTime = 1;

    [Authored] internal float maxRandomDelayTime = 15;

    /// <summary>One is chosen at random each time.</summary>
    [Authored] internal string[] randomFidgetNames = [];

    /// <summary>Used for taps instead of the others.</summary>
    [Authored] internal string[] overrideTapAnimNames = [];

    [Authored] internal bool noBlendTime = true;

    /// <summary>Plays all of <see cref="stateSequence"/> in order.</summary>
    [Authored] internal bool isSequence;

    [Authored] internal string[] stateSequence = [];

    /// <summary>Object with the figure; null for the component's own object.</summary>
    [Authored] internal SceneObject? root;

    /// <summary>Plays when the player previews the design that this belongs to.</summary>
    [Authored] internal bool triggerOnUISelect = true;

    [Authored] internal string soundFx = "";

    /// <summary>Plays when the player buys the design that this belongs to.</summary>
    public bool triggerOnUIPurchase = true;

    private SkeletonAnimation? m_SkeletonAnimation;
    /// <summary>
    /// The state whose event is subscribed to. It is kept because the figure's State may be another
    /// one later, and the handler has to be removed from the old one.
    /// </summary>
    private AnimationState? m_ListenedTo;
    private MapStreamingNode? m_Node;
    private string m_OriginalAnimName = "";
    /// <summary>
    /// True while a delayed call is pending, so that no second one is added.
    /// </summary>
    private bool m_DelayCallbackSet;

    /// <summary>True while a sequence is playing rather than a single animation.</summary>
    private bool m_PlaysSequence;

    public bool isPlayingFidget { get; private set; }

    /// <summary>
    /// Looked up on first use, and again as long as none is found or the found one has been
    /// destroyed.
    /// </summary>
    public SkeletonAnimation? skeletonAnimation =>
        m_SkeletonAnimation == null ? m_SkeletonAnimation = Root.GetComponent<SkeletonAnimation>() : m_SkeletonAnimation;

    private SceneObject Root => root == null ? SceneObject : root;

    public void PlayFidget(bool isFromTap = false)
    {
        var figure = skeletonAnimation;
        if (isPlayingFidget || figure == null)
            return;
        // The figure cannot play yet, so a delayed fidget is armed instead; that one no longer
        // counts as a tap.
        if (!figure.IsValid)
        {
            ArmDelayedFidget();
            return;
        }
        var isForTap = isFromTap && overrideTapAnimNames.Length > 0;
        // Tap animations take precedence over the sequence.
        m_PlaysSequence = isSequence && !isForTap;
        var names = m_PlaysSequence ? stateSequence : isForTap ? overrideTapAnimNames : randomFidgetNames;
        if (names.Length == 0)
            return;
        // Has to be read before the name changes below, since EndFidget puts it back.
        m_OriginalAnimName = figure.AnimationName ?? "";
        figure.loop = false;
        if (m_PlaysSequence)
            SkeletonUtils.PlaySequence(figure, names, willLoopFinalLabel: false, _ => EndFidget());
        else
        {
            ListenForEnd();
            figure.ClearAnimationSequence();
            figure.AnimationName = names[Runtime.Random.Range(0, names.Length)];
        }
        // Comes after the new animation is set, so that it acts on the fidget's track and not on
        // the previous one.
        StopBlending();
        isPlayingFidget = true;
        if (soundFx.Length > 0)
            AudioManager.Instance.PlaySound(soundFx, obj: SceneObject);
    }

    protected override void Enabled()
    {
        var node = Root.GetComponent<MapStreamingNode>();
        if (triggerOnUISelect && node != null && node.IsLoadLocked)
            PlayFidget();
    }

    protected override void Started()
    {
        if ((isSequence ? stateSequence.Length : randomFidgetNames.Length + overrideTapAnimNames.Length) == 0)
        {
            GiveUp("no anim names in: " + SceneObject.Name);
            return;
        }
        if (skeletonAnimation == null)
        {
            GiveUp("required SkeletonAnimation component not found on " + SceneObject.Name);
            return;
        }
        ArmDelayedFidget();
        m_Node = Root.GetComponent<MapStreamingNode>();
        if (m_Node == null)
            return;
        m_Node.OnDataLoaded += OnDataLoaded;
        m_Node.OnDataUnloaded += OnDataUnloaded;
    }

    protected override void Destroyed()
    {
        StopListening();
        if (m_Node == null)
            return;
        m_Node.OnDataLoaded -= OnDataLoaded;
        m_Node.OnDataUnloaded -= OnDataUnloaded;
    }

    private void GiveUp(string reason)
    {
        DebugUtils.LogError(reason, maxRepetitions: 1);
        IsEnabled = false;
    }

    private void ArmDelayedFidget()
    {
        // Two delays of zero or less turn timed fidgets off. Without random names or a sequence
        // there is nothing to play on a timer, so a component with only tap names reacts to taps
        // alone.
        if (m_DelayCallbackSet || (minRandomDelayTime <= 0 && maxRandomDelayTime <= 0)
            || (randomFidgetNames.Length == 0 && !isSequence))
            return;
        m_DelayCallbackSet = true;
        DelayedCallbackExecutor.Instance.Add(
            () =>
            {
                if (this == null || skeletonAnimation == null)
                    return;
                // Cleared before PlayFidget, which may need to arm the next call itself when the
                // figure is not valid.
                m_DelayCallbackSet = false;
                PlayFidget();
            },
            Runtime.Random.Range(minRandomDelayTime, maxRandomDelayTime));
    }

    private void EndFidget()
    {
        // Completed can also be heard outside a fidget, because OnDataLoaded subscribes too. Such
        // calls must not touch the normal animation.
        if (!isPlayingFidget)
            return;
        isPlayingFidget = false;
        var figure = skeletonAnimation;
        if (figure != null)
        {
            if (m_PlaysSequence)
                figure.ClearAnimationSequence();
            else
                StopListening();
            figure.loop = true;
            if (figure.IsValid)
                figure.AnimationName = m_OriginalAnimName;
            else
                figure.m_AnimationName = m_OriginalAnimName; // Applied when the data is loaded again.
            StopBlending();
        }
        ArmDelayedFidget();
    }

    private void StopBlending()
    {
        if (noBlendTime)
            SkeletonUtils.SetCurrentMixDuration(skeletonAnimation, 0, 0, applyImmediately: false);
    }

    private void OnDataLoaded(MapStreamingNode node)
    {
        // Loading may have given the figure a new state, so the subscription is renewed. Sequences
        // do not need it.
        if (!isSequence)
            ListenForEnd();
        ArmDelayedFidget();
    }

    private void OnDataUnloaded(MapStreamingNode node) => EndFidget();

    private void ListenForEnd()
    {
        // Removes the earlier subscription first, so that one completed track does not call the
        // handler twice.
        StopListening();
        m_ListenedTo = skeletonAnimation == null ? null : skeletonAnimation.State;
        if (m_ListenedTo is not null)
            m_ListenedTo.Completed += OnTrackComplete;
    }

    private void StopListening()
    {
        if (m_ListenedTo is not null)
            m_ListenedTo.Completed -= OnTrackComplete;
        m_ListenedTo = null;
    }

    private void OnTrackComplete(TrackEntry entry) => EndFidget();
}
