using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Pauses everything that is animated in the loaded scenes, and later resumes exactly that. Objects added in between
/// are not paused.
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

    /// <summary>Forgets the paused objects without resuming them.</summary>
    public virtual void Clear()
    {
        foreach (var animator in m_Animators)
            animator.Clear();
    }

    /// <summary>Subscribes <see cref="SetPaused"/> to the event that pauses the game.</summary>
    protected abstract void AddListener();

    protected abstract void RemoveListener();

    protected override void Enabled()
    {
        m_IsPaused = false;
        AddListener();
    }

    protected override void Disabled() => RemoveListener();
}
