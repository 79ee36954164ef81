/*
 * Init finds the canvas renderer and starts the automatic sequence or label; if there is no
 * renderer, it can be called again later. Begin reports a started label, and FinishLabel ends it,
 * moves on in a stored sequence and then reports the end. Stop also discards the sequence, so
 * nothing follows.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Plays a frame animation on a canvas. Needs a <see cref="CanvasFlashAnimRenderer"/> on the same object.
/// </summary>
public sealed class CanvasFlashAnimController : AFlashAnimController
{
    [Authored] internal bool m_ReplayOnEnabled;
    private CanvasFlashAnimRenderer? m_Renderer;

    public event Action<CanvasFlashAnimController, string>? OnLabelStartedEvent;

    /// <summary>The argument is the label playing at that time, which in a sequence is already the next one.</summary>
    public event Action<CanvasFlashAnimController, string>? OnLabelEndedEvent;

    public CanvasFlashAnimRenderer? Renderer => m_Renderer;

    public bool ReplayOnEnabled => m_ReplayOnEnabled;

    protected override IFlashAnimRenderer? Frames => m_Renderer == null ? null : m_Renderer;

    public override void Init()
    {
        // Once the renderer is found, later calls do nothing, so they do not restart the automatic
        // playback.
        if (m_Renderer != null)
            return;
        m_Renderer = SceneObject.GetComponent<CanvasFlashAnimRenderer>();
        if (m_Renderer == null)
            return;
        m_Renderer.Init(forceUpdate: false);
        TryAutoPlay();
    }

    public void TryAutoPlay()
    {
        // A sequence takes precedence over a single label, which needs a non-empty name and data.
        if (HasSequenceToAutoPlay)
            TryPlayNextLabel();
        else if (LabelToAutoPlay.Length > 0 && HasData)
            Play(LabelToAutoPlay, AutoPlayLooped);
    }

    /// <summary>Plays a single label. The stored sequence is kept.</summary>
    public bool Play(string label, bool playLooped = true) => Begin(label, playLooped);

    public override bool PlaySequence(IReadOnlyList<string> labelSequence, bool willLoopFinalLabel)
    {
        if (labelSequence is null or [])
            return false;
        SetSequence(labelSequence, willLoopFinalLabel);
        return true;
    }

    public void Stop()
    {
        ClearSequence();
        End();
    }

    protected override void Enabled()
    {
        // Before Init has found the renderer this does nothing, since Init itself starts playback.
        // Only the single automatic label is replayed here, not a sequence.
        if (m_Renderer != null && m_ReplayOnEnabled && LabelToAutoPlay.Length > 0)
            Play(LabelToAutoPlay, AutoPlayLooped);
    }

    protected override bool Begin(string label, bool playLooped)
    {
        if (!base.Begin(label, playLooped))
            return false;
        if (LabelName.Length > 0)
        {
            // An empty label stands for the automatic one, so listeners are told that name instead
            // of an empty string.
            var started = string.IsNullOrEmpty(label) ? LabelToAutoPlay : label;
            InvokeUtils.ProtectedInvoke(OnLabelStartedEvent, this, started);
            TellLabelStarted(started);
        }
        return true;
    }

    protected override void FinishLabel()
    {
        End();
        if (HasSequenceToAutoPlay)
            TryPlayNextLabel();
        InvokeUtils.ProtectedInvoke(OnLabelEndedEvent, this, LabelName);
        TellLabelEnded(LabelName);
    }
}
