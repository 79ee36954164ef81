using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Figure in the world that plays one animation or a sequence.</summary>
public sealed class SkeletonAnimation : SkeletonRenderer
{
    [Authored] internal string? m_AnimationName;
    [Authored] internal List<string> m_StateSequence = [];

    /// <summary>Applies to animations set through <see cref="AnimationName"/>.</summary>
    public bool loop;

    /// <summary>Plays the sequence instead of a single animation.</summary>
    public bool playSequence;

    /// <summary>Repeats the last animation of the sequence.</summary>
    public bool loopFinal;

    /// <summary>Restarts the sequence after its last animation.</summary>
    public bool loopSequence;

    /// <summary>True once initialized with data.</summary>
    public bool IsValid => State is not null;

    public IReadOnlyList<string> StateSequence => m_StateSequence;

    public int sequenceIdx { get; private set; }

    public bool IsOnLastLabel => m_StateSequence.Count > 0 && sequenceIdx == m_StateSequence.Count - 1;

    /// <summary>
    /// Animation of the main track. Setting the same name again has no effect, and while <see cref="playSequence"/> is
    /// true, setting a name does not play it.
    /// </summary>
    public string? AnimationName
    {
        get => State is null ? m_AnimationName : State.GetCurrent(0)?.Animation.Name;
        set
        {
            if (value == m_AnimationName)
                return;
            m_AnimationName = value;
            if (string.IsNullOrEmpty(value))
                State?.ClearTrack(0);
            else if (!playSequence)
                TrySetAnimation(value, loop);
        }
    }

    public TrackEntry? TrySetAnimation(string name, bool loop)
    {
        var animation = Data == null ? null : Data.FindClip(name);
        if (animation is null)
            Log.Warning(Describe("Expected to find animation name=", name));
        if (State is null)
            Log.Error(Describe("Expected state exists. animation name=", name));
        return animation is null ? null : State?.SetAnimation(0, animation, loop);
    }

    /// <summary>Plays a sequence from the start. An empty one clears the main track.</summary>
    public TrackEntry? TrySetAnimationSequence(IReadOnlyList<string>? sequence)
    {
        if (sequence is null or [] or [null or "", ..])
        {
            State?.ClearTrack(0);
            return null;
        }
        m_StateSequence = [.. sequence];
        sequenceIdx = 0;
        m_AnimationName = null;
        ListenToSteps();
        return TrySetAnimation(sequence[0], loop: (loopFinal || loopSequence) && sequence.Count == 1);
    }

    /// <summary>Ends the sequence without stopping the current animation.</summary>
    public void ClearAnimationSequence()
    {
        if (!playSequence || m_StateSequence.Count == 0)
            return;
        playSequence = false;
        sequenceIdx = 0;
        StopListening();
        m_StateSequence = [];
    }

    protected override void Initialised()
    {
        if (string.IsNullOrEmpty(m_AnimationName))
            return;
        var entry = playSequence && m_StateSequence.Count > 0
            ? TrySetAnimationSequence(m_StateSequence)
            : TrySetAnimation(m_AnimationName, loop);
        if (entry is not null)
            UpdateBy(0);
    }

    private void PlayNext(TrackEntry entry)
    {
        if (entry.Animation.Name != AnimationName)
            return;
        StopListening();
        sequenceIdx++;
        if (sequenceIdx >= m_StateSequence.Count)
        {
            if (!loopSequence)
                return;
            sequenceIdx = 0;
        }
        TrySetAnimation(m_StateSequence[sequenceIdx], loop: loopFinal && sequenceIdx > 0 && IsOnLastLabel);
        ListenToSteps();
    }

    /// <summary>Subscribes once, after all existing listeners.</summary>
    private void ListenToSteps()
    {
        StopListening();
        if (State is { } state)
            state.Completed += PlayNext;
    }

    private void StopListening()
    {
        if (State is { } state)
            state.Completed -= PlayNext;
    }

    private string Describe(string fault, string name) =>
        $"{nameof(SkeletonAnimation)}.{nameof(TrySetAnimation)}: {fault}\"{name}\" in skeleton animation={this}";
}
