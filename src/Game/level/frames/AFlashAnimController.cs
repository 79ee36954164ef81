using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Plays labelled clips of a frame animation, one at a time. If the game is slow, frames are skipped and the speed
/// stays the same.
/// </summary>
public abstract class AFlashAnimController : Component
{
    /// <summary>Values of 0 or less stop the animation.</summary>
    [Authored] private float m_TimeScale = 1;
    [Authored] private string m_LabelToAutoPlay = "";
    [Authored] private bool m_AutoPlayLooped;
    [Authored] internal List<string> m_SequenceToAutoPlay = [];
    [Authored] internal bool m_FinalLabelLooped;

    public event Action? OnControllerDisabledEvent;

    /// <summary>Raised for all types of animations, whether on a canvas or in the world.</summary>
    public event Action<string>? OnAnyLabelStartedEvent;

    public event Action<string>? OnAnyLabelEndedEvent;

    public float TimeScale { get => m_TimeScale; set => m_TimeScale = value; }

    /// <summary>Played at the start, and when a request has no label.</summary>
    public string LabelToAutoPlay { get => m_LabelToAutoPlay; set => m_LabelToAutoPlay = value; }

    public bool AutoPlayLooped { get => m_AutoPlayLooped; set => m_AutoPlayLooped = value; }

    /// <summary>Authored sequence, or the last one requested.</summary>
    public IReadOnlyList<string> SequenceToAutoPlay => m_SequenceToAutoPlay;

    public bool HasSequenceToAutoPlay => m_SequenceToAutoPlay.Count > 0;

    public bool FinalLabelLooped => m_FinalLabelLooped;

    public int LabelStartFrame { get; private set; }

    /// <summary>Inclusive.</summary>
    public int LabelEndFrame { get; private set; }

    public float LabelTimePerFrame { get; private set; } = 1;

    public float LabelFrameRate { get; private set; } = 1;

    /// <summary>Current or last label.</summary>
    public string LabelName { get; private set; } = "";

    /// <summary>Seconds for which the current frame has been shown.</summary>
    public float CurrentFrameTime { get; private set; }

    public bool PlayLooped { get; private set; }

    public bool IsPlaying { get; private set; }

    public bool IsEnded { get; private set; }

    public bool IsPaused => !IsPlaying && !IsEnded;

    protected int CurrentIndexInSequence { get; set; } = -1;

    /// <summary>Null before the first use, or when the object has no renderer.</summary>
    protected abstract IFlashAnimRenderer? Frames { get; }

    protected bool HasData => Clips != null;

    private AFlashAnimData? Clips => Frames?.Clips;

    /// <summary>Finds the renderer and starts the automatic animation. Has an effect only once.</summary>
    public abstract void Init();

    public abstract bool PlaySequence(IReadOnlyList<string> labelSequence, bool willLoopFinalLabel);

    public void Pause() => IsPlaying = false;

    /// <summary>Resumes after a pause, unless the animation has ended.</summary>
    public void Resume() => IsPlaying = !IsEnded;

    /// <summary>Returns a negative number for an unknown label.</summary>
    public int GetLabelIndex(string label) =>
        Clips == null ? -1 : Array.BinarySearch(Clips.LabelNames, label, StringComparer.Ordinal);

    /// <summary>Initializes the renderer and returns whether there is anything to play.</summary>
    public bool TryInitRenderer()
    {
        if (Frames is null)
            Init();
        return HasData;
    }

    public bool AssertFoundEachLabel(IEnumerable<string> labels) =>
        TryInitRenderer() && labels.All(label => GetLabelIndex(label) >= 0);

    /// <summary>Advances immediately, regardless of the time.</summary>
    public void AdvanceNumFrames(int numFramesToAdvance)
    {
        if (numFramesToAdvance <= 0 || Frames is not { } frames)
            return;
        var target = (long)frames.CurrentFrame + numFramesToAdvance;
        if (target <= LabelEndFrame)
        {
            frames.CurrentFrame = (int)target;
        }
        else if (PlayLooped)
        {
            var length = LabelEndFrame - LabelStartFrame + 1;
            frames.CurrentFrame = LabelStartFrame + (int)((target - LabelStartFrame) % length);
        }
        else
        {
            frames.CurrentFrame = LabelEndFrame;
            FinishLabel();
        }
    }

    protected override void Started() => Init();

    protected override void Disabled() => InvokeUtils.ProtectedInvoke(OnControllerDisabledEvent);

    protected override void Frame()
    {
        if (IsPlaying)
            Step((float)Runtime.Clock.FrameTime * TimeScale);
    }

    protected virtual void Step(float elapsed)
    {
        CurrentFrameTime += elapsed;
        if (CurrentFrameTime < LabelTimePerFrame)
            return;
        CurrentFrameTime -= LabelTimePerFrame;
        var more = 0;
        if (CurrentFrameTime >= LabelTimePerFrame)
        {
            more = (int)(CurrentFrameTime * LabelFrameRate);
            CurrentFrameTime -= LabelTimePerFrame * more;
        }
        AdvanceNumFrames(1 + more);
    }

    /// <summary>Called after the last frame of a label that does not loop.</summary>
    protected abstract void FinishLabel();

    protected void TellLabelStarted(string label) => InvokeUtils.ProtectedInvoke(OnAnyLabelStartedEvent, label);

    protected void TellLabelEnded(string label) => InvokeUtils.ProtectedInvoke(OnAnyLabelEndedEvent, label);

    protected virtual void End()
    {
        IsPlaying = false;
        IsEnded = true;
    }

    /// <summary>Starts a label. For an unknown label, ends the animation and returns false.</summary>
    protected virtual bool Begin(string label, bool playLooped)
    {
        if (!TryInitRenderer())
            return false;
        if (string.IsNullOrEmpty(label))
            label = LabelToAutoPlay;
        var clips = Clips!;
        var index = GetLabelIndex(label);
        if (index < 0 || index >= clips.Labels.Length)
        {
            End();
            return false;
        }
        (LabelStartFrame, LabelEndFrame) = (clips.Labels[index].startFrame, clips.Labels[index].endFrame);
        (LabelTimePerFrame, LabelFrameRate) = (clips.TimePerFrame, clips.FrameRate);
        LabelName = clips.LabelNames[index];
        CurrentFrameTime = 0;
        Frames!.CurrentFrame = LabelStartFrame;
        PlayLooped = playLooped;
        IsPlaying = true;
        IsEnded = false;
        return true;
    }

    protected void SetSequence(IEnumerable<string> labelSequence, bool willLoopFinalLabel)
    {
        // Otherwise the automatic animation would start during the sequence.
        Init();
        m_SequenceToAutoPlay = [.. labelSequence];
        m_FinalLabelLooped = willLoopFinalLabel;
        CurrentIndexInSequence = -1;
        TryPlayNextLabel();
    }

    protected void ClearSequence() => m_SequenceToAutoPlay = [];

    /// <summary>Returns false after the last label of the sequence.</summary>
    protected virtual bool TryPlayNextLabel()
    {
        var last = m_SequenceToAutoPlay.Count - 1;
        if (CurrentIndexInSequence >= last)
            return false;
        CurrentIndexInSequence++;
        Begin(m_SequenceToAutoPlay[CurrentIndexInSequence], m_FinalLabelLooped && CurrentIndexInSequence == last);
        return true;
    }
}
