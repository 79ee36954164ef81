using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Alternately creates and destroys a copy of a prefab.</summary>
public sealed class PrefabInstantiator : Component
{
    [Authored] internal SceneObject m_Prefab;
    [Authored] internal bool m_LoopingToggleInstance;

    /// <summary>Creates the copy inactive and activates it at the next turn.</summary>
    [Authored] internal bool m_ImmediatelyDeactivates;

    [Authored] internal float m_ToggleInstanceDuration = 4;

    private float m_ToggleInstanceTime;
    private SceneObject? m_Instance;

    /// <summary>Returns false for a destroyed copy, which still exists until the end of the frame.</summary>
    public bool InstanceExists
    {
        get => m_Instance != null;
        set
        {
            if (InstanceExists == value)
                return;
            if (value)
                Instantiate();
            else
                m_Instance!.Destroy();
        }
    }

    protected override void Frame()
    {
        if (!m_LoopingToggleInstance)
            return;
        m_ToggleInstanceTime += Runtime.Clock.FrameTime;
        if (m_ToggleInstanceTime < m_ToggleInstanceDuration)
            return;
        m_ToggleInstanceTime -= m_ToggleInstanceDuration;
        if (m_ImmediatelyDeactivates && m_Instance != null && !m_Instance.IsActive)
        {
            m_Instance.IsActive = true;
            return;
        }
        InstanceExists = !InstanceExists;
        if (m_ImmediatelyDeactivates && !InstanceExists)
            Instantiate();
    }

    private void Instantiate()
    {
        m_Instance = m_Prefab.CopyUnder(SceneObject);
        if (m_ImmediatelyDeactivates)
            m_Instance.IsActive = false;
    }
}
