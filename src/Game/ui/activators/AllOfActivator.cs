using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A condition for its object to show. The object hides in its first frame until all are met.</summary>
public abstract class AllOfActivator : Component
{
    [Authored] internal bool m_DoNotActivateAfterLoad;
    [Authored] internal EventList m_OnActivated = new();
    private bool m_HasStarted;

    public bool OkToActivate { get; private set; }

    public void SetOkToActivate(bool value)
    {
        if (OkToActivate == value)
            return;
        OkToActivate = value;
        if (value)
            ActivateIfAllReady();
    }

    /// <summary>Whether all conditions on the object are met.</summary>
    public bool ActivateIfAllReady()
    {
        if (SceneObject.GetComponents<AllOfActivator>().Exists(condition => !condition.OkToActivate))
            return false;
        if (!m_DoNotActivateAfterLoad)
            SceneObject.IsActive = true;
        m_OnActivated.Raise();
        return true;
    }

    public void UpdateActive()
    {
        if (m_HasStarted && !ActivateIfAllReady())
            SceneObject.IsActive = false;
    }

    protected override void Started()
    {
        m_HasStarted = true;
        UpdateActive();
    }
}
