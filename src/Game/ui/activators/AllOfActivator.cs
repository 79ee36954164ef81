using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Condition for showing its object, which is hidden from the first frame until all of its conditions are met.
/// </summary>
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

    /// <summary>Returns whether all conditions on the object are met.</summary>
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
