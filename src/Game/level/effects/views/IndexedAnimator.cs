using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays a state by index on an animator, a figure or both.</summary>
public sealed class IndexedAnimator : Component
{
    [Authored] internal Animator? m_Animator;
    [Authored] internal SkeletonAnimation m_Skeleton;
    [Authored] internal string[] m_StateNames = [];
    private int m_PreviousIndex = -1;

    /// <summary>Plays the state. The index is clamped to the list; the last played state is not restarted.</summary>
    public void Play(int index)
    {
        index = MathUtils.Clamp(index, 0, m_StateNames.Length - 1);
        if (index < 0 || index == m_PreviousIndex)
            return;
        m_PreviousIndex = index;
        if (m_Animator != null)
            m_Animator.Play(m_StateNames[index]);
        SkeletonUtils.Play(m_Skeleton, m_StateNames[index], null);
    }
}
