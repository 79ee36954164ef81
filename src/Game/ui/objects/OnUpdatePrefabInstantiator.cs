using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Creates its children from templates, one per frame, then disables itself.</summary>
public sealed class OnUpdatePrefabInstantiator : Component
{
    [Authored] internal PrefabFrameScheduler m_FrameScheduler = new();

    /// <summary>Destroys all children and creates them again. Has no effect before all exist.</summary>
    public void Restart()
    {
        if (!m_FrameScheduler.Complete)
            return;
        SceneObject.DetachAndDestroyChildren();
        m_FrameScheduler.Restart();
        IsEnabled = true;
    }

    protected override void Started() => m_FrameScheduler.Parent = SceneObject;

    protected override void Frame()
    {
        m_FrameScheduler.TryInstantiate();
        if (m_FrameScheduler.Complete)
            IsEnabled = false;
    }
}
