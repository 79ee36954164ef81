/*
 * Init finds the renderer and starts automatic playback, and later enabling starts it again. A
 * label starts in Begin, which resets the time, shows a renderer that hides when stopped and
 * raises the start event. FinishLabel then either goes on to the next label of the sequence or
 * calls Stop, which leads to End, where the renderer is hidden and the final event raised.
 * FlashAnimQueue, FlashAnimPooler and FlashAnimSequencer rely on that final event to continue or
 * to take the object back.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays a frame animation in the world. Needs a <see cref="FlashAnimRenderer"/> on the same object.</summary>
public sealed partial class FlashAnimController : AFlashAnimController
{
    [Authored] private bool m_HideWhenStopped;
    private FlashAnimRenderer? m_Renderer;

    /// <summary>Raised when any controller is disabled.</summary>
    [PerGame]
    public static partial event Action<FlashAnimController> OnDisabled;

    public event Action<FlashAnimController, string>? OnLabelStartedEvent;

    /// <summary>Raised at the end of a label that does not loop.</summary>
    public event Action<FlashAnimController, string>? OnLabelEndedEvent;

    /// <summary>Raised when the animation ends for any reason.</summary>
    public event Action<FlashAnimController, string>? OnFinalLabelEndedEvent;

    public FlashAnimRenderer? Renderer => m_Renderer;

    /// <summary>Seconds since the start of the label.</summary>
    public float LabelTime { get; private set; }

    public bool IsSequencePlaying { get; private set; }

    /// <summary>Empty when the animation has ended.</summary>
    public string CurrentLabelName => IsEnded ? "" : LabelName;

    public bool HideWhenStopped { get => m_HideWhenStopped; set => m_HideWhenStopped = value; }

    protected override IFlashAnimRenderer? Frames => m_Renderer == null ? null : m_Renderer;

    /// <summary>Returns the controller on the object itself, ignoring its descendants.</summary>
    public static FlashAnimController? TryGetAnimator(SceneObject? animOwner) =>
        animOwner == null ? null : animOwner.GetComponent<FlashAnimController>();

    public static void TryPlayThenHide(SceneObject? animOwner, IReadOnlyList<string> sequence)
    {
        var controller = TryGetAnimator(animOwner);
        if (controller == null)
            return;
        // Set before playing, because Begin shows the renderer only if this is on. It stays on for
        // later labels too.
        controller.HideWhenStopped = true;
        controller.PlaySequence(sequence, false);
    }

    public static void TryPlayThenHide(SceneObject? animOwner, string state)
    {
        var controller = TryGetAnimator(animOwner);
        if (controller == null)
            return;
        controller.HideWhenStopped = true;
        // Not looped, since a looping label would not finish and so would not be hidden.
        controller.Play(state, false);
    }

    /// <summary>
    /// Ends the animation, which hides the renderer only if HideWhenStopped is on.
    /// </summary>
    public static void TryHide(SceneObject? animOwner)
    {
        var controller = TryGetAnimator(animOwner);
        if (controller != null)
            controller.Stop();
    }

    public override void Init()
    {
        if (m_Renderer != null)
            return;
        m_Renderer = SceneObject.GetComponent<FlashAnimRenderer>();
        if (m_Renderer == null)
            return;
        m_Renderer.Init(forceUpdate: true);
        TryAutoPlay();
    }

    public void TryAutoPlay()
    {
        // Init calls this method in turn, but the recursion ends there because m_Renderer is set
        // by then.
        Init();
        if (!HasData)
            return;
        if (HasSequenceToAutoPlay)
        {
            // Places the index before the first entry, so the sequence restarts from its beginning
            // and not from where it was.
            CurrentIndexInSequence = -1;
            TryPlayNextLabel();
        }
        else if (LabelToAutoPlay.Length > 0)
        {
            Play(LabelToAutoPlay, AutoPlayLooped);
        }
    }

    /// <summary>Makes the next use look up the renderer again.</summary>
    public void ResetRenderer() => m_Renderer = null;

    /// <summary>Plays a label, or the automatic one if it is empty. The stored sequence is kept.</summary>
    public bool PlayLabel(string label, bool playLooped) => Begin(label, playLooped);

    /// <summary>Plays a label and discards the stored sequence.</summary>
    public bool Play(string label, bool playLooped = true)
    {
        // The sequence is discarded only after the label has started, so a failed call leaves it
        // intact.
        if (!PlayLabel(label, playLooped))
            return false;
        EraseSequence();
        return true;
    }

    public override bool PlaySequence(IReadOnlyList<string> labelSequence, bool willLoopFinalLabel)
    {
        if (labelSequence is null or [])
        {
            var text = DataUtils.ToString(labelSequence?.ToArray(), ", ");
            DebugUtils.LogError($"PlaySequence: Expected labelSequence was not empty. Sequence={text}");
            return false;
        }
        SetSequence(labelSequence, willLoopFinalLabel);
        return true;
    }

    public void EraseSequence() => ClearSequence();

    public void Stop() => End();

    public void AdvanceToLabelEndFrame()
    {
        // From frame 12 with the label ending at 20, this advances 8 frames. Without a renderer it
        // does nothing.
        if (Frames is { } frames)
            AdvanceNumFrames(LabelEndFrame - frames.CurrentFrame);
    }

    protected override void Enabled()
    {
        if (m_Renderer != null)
            TryAutoPlay();
    }

    protected override void Disabled()
    {
        InvokeUtils.ProtectedInvoke(OnDisabledListeners, this);
        base.Disabled();
    }

    protected override void Step(float elapsed)
    {
        // Added before the base step, so that if that step starts another label, the reset to 0 in
        // Begin is kept.
        LabelTime += elapsed;
        base.Step(elapsed);
    }

    protected override bool Begin(string label, bool playLooped)
    {
        if (!base.Begin(label, playLooped))
            return false;
        LabelTime = 0;
        if (HideWhenStopped)
            m_Renderer!.Visible = true;
        if (LabelName.Length > 0)
        {
            var started = string.IsNullOrEmpty(label) ? LabelToAutoPlay : label;
            InvokeUtils.ProtectedInvoke(OnLabelStartedEvent, this, started);
            TellLabelStarted(started);
        }
        return true;
    }

    protected override void FinishLabel()
    {
        // Both reports come before the next label starts, so they carry the name of the one that
        // ended. Stop is reached if no sequence is running or no next label starts.
        InvokeUtils.ProtectedInvoke(OnLabelEndedEvent, this, LabelName);
        TellLabelEnded(LabelName);
        if (!IsSequencePlaying || !HasSequenceToAutoPlay || !TryPlayNextLabel())
            Stop();
    }

    /// <summary>
    /// The index is compared before the base call. With three labels, an index of 1 sets
    /// IsSequencePlaying and 2 clears it, after which the next FinishLabel stops.
    /// </summary>
    protected override bool TryPlayNextLabel()
    {
        // A sequence with a single label is already at its end.
        IsSequencePlaying = CurrentIndexInSequence < SequenceToAutoPlay.Count - 1;
        return base.TryPlayNextLabel();
    }

    protected override void End()
    {
        base.End();
        if (HideWhenStopped && m_Renderer != null)
            m_Renderer.Visible = false;
        IsSequencePlaying = false;
        // Raised last, so a listener can start another label here without the hiding or the reset
        // above undoing it.
        if (LabelName.Length > 0)
            InvokeUtils.ProtectedInvoke(OnFinalLabelEndedEvent, this, LabelName);
    }
}
