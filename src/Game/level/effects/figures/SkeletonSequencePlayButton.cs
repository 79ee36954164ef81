using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Starts the sequences of several figures with one tap, once each time it is enabled.</summary>
public sealed class SkeletonSequencePlayButton : Component
{
    [Authored] internal Button m_PlayButton;
    [Authored] internal SkeletonSequence[] m_SimultaneousSequences = [];

    public void PlaySequences()
    {
        if (!IsOn)
            return;
        foreach (var sequence in m_SimultaneousSequences)
            SkeletonUtils.PlaySequence(sequence.skeleton, sequence.skeletonStates, willLoopFinalLabel: true, null);
        IsEnabled = false;
    }

    protected override void Enabled() => m_PlayButton.Clicked.Add(PlaySequences);

    protected override void Disabled() => m_PlayButton.Clicked.Remove(PlaySequences);
}
