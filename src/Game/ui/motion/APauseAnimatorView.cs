using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Freezes all that is moving in the loaded scenes, and lets exactly that go on again. What comes later moves.
/// </summary>
public abstract class APauseAnimatorView : Component
{
    private readonly List<(Component Frozen, Action Resume)> m_Frozen = [];
    private bool m_IsPaused;

    public void SetPaused(bool pausing)
    {
        if (pausing == m_IsPaused)
            return;
        m_IsPaused = pausing;
        if (pausing)
        {
            FreezeAll();
            return;
        }
        foreach (var (frozen, resume) in m_Frozen)
        {
            if (frozen != null)
                resume();
        }
        Clear();
    }

    /// <summary>What is frozen stays so.</summary>
    public void Clear() => m_Frozen.Clear();

    /// <summary>Ties <see cref="SetPaused"/> to whatever pauses.</summary>
    protected abstract void AddListener();

    protected abstract void RemoveListener();

    protected override void Enabled()
    {
        m_IsPaused = false;
        AddListener();
    }

    protected override void Disabled() => RemoveListener();

    private void FreezeAll()
    {
        var scenes = Runtime.Scenes;
        foreach (var frames in scenes.FindAll<FlashAnimController>().Where(static frames => frames.IsPlaying))
        {
            frames.Pause();
            m_Frozen.Add((frames, frames.Resume));
        }
        foreach (var animator in scenes.FindAll<Animator>().Where(static animator => animator.IsEnabled))
        {
            animator.IsEnabled = false;
            m_Frozen.Add((animator, () => animator.IsEnabled = true));
        }
        foreach (var emitter in scenes.FindAll<ParticleEmitter>().Where(static emitter => emitter.IsPlaying))
        {
            emitter.Pause(withBelow: false);
            m_Frozen.Add((emitter, () => emitter.Play(withBelow: false)));
        }
        foreach (var skeleton in scenes.FindAll<SkeletonAnimation>())
        {
            var timeScale = skeleton.TimeScale;
            if (SkeletonUtils.SetTimeScale(skeleton, 0))
                m_Frozen.Add((skeleton, () => SkeletonUtils.SetTimeScale(skeleton, timeScale)));
        }
    }
}
