using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Makes its children out of templates, one a frame, and switches itself off when all are there.</summary>
public sealed class OnUpdatePrefabInstantiator : Component
{
    [Authored] internal PrefabFrameScheduler m_FrameScheduler = new();

    /// <summary>Once all children are there: removes them, with any others, and makes them anew.</summary>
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
