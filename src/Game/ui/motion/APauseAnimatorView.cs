using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Freezes all that is moving in the loaded scenes, and lets exactly that go on again. What comes later moves.
/// </summary>
public abstract class APauseAnimatorView : Component
{
    private readonly IPauseAnimator[] m_Animators =
        [new PauseFlashView(), new PauseAnimatorView(), new PauseParticleView(), new PauseSkeletonView()];

    private bool m_IsPaused;

    public void SetPaused(bool pausing)
    {
        if (pausing == m_IsPaused)
            return;
        m_IsPaused = pausing;
        foreach (var animator in m_Animators)
            animator.SetPaused(pausing);
    }

    /// <summary>What is frozen stays so.</summary>
    public virtual void Clear()
    {
        foreach (var animator in m_Animators)
            animator.Clear();
    }

    /// <summary>Ties <see cref="SetPaused"/> to whatever pauses.</summary>
    protected abstract void AddListener();

    protected abstract void RemoveListener();

    protected override void Enabled()
    {
        m_IsPaused = false;
        AddListener();
    }

    protected override void Disabled() => RemoveListener();
}
