using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays a sequence in a given time by stretching one of its animations.</summary>
public sealed class SkeletonSequenceMixer : Component
{
    [Authored] internal SkeletonAnimation m_Skeleton;
    [Authored] internal string[] m_AnimationSequence = [];
    [Authored] internal float m_SequenceDuration;

    /// <summary>Index of the stretched animation; −1 for none.</summary>
    [Authored] internal int m_StretchDurationIndex = -1;

    /// <summary>Seconds.</summary>
    public float SequenceDuration
    {
        get => m_SequenceDuration;
        set => m_SequenceDuration = value;
    }

    public void StretchAndPlaySequence()
    {
        Stretch();
        SkeletonUtils.PlaySequence(m_Skeleton, m_AnimationSequence, willLoopFinalLabel: false, null);
    }

    private void Stretch()
    {
        if (m_StretchDurationIndex < 0 || m_StretchDurationIndex >= m_AnimationSequence.Length)
            return;
        var name = m_AnimationSequence[m_StretchDurationIndex];
        var total = SkeletonUtils.GetSequenceDuration(m_Skeleton, m_AnimationSequence);
        if (!MathUtils.Approximately(m_SequenceDuration, total))
        {
            var own = SkeletonUtils.GetAnimationDuration(m_Skeleton, name);
            SkeletonUtils.SetAnimationDuration(m_Skeleton, name, m_SequenceDuration - total + own);
        }
        // Blend from the previous animation over its whole duration.
        var stretched = SkeletonUtils.GetAnimationDuration(m_Skeleton, name);
        SkeletonUtils.SetMixToDuration(m_Skeleton, m_AnimationSequence, m_StretchDurationIndex, stretched);
    }
}
