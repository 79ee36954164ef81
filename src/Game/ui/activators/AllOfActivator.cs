using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A condition for its object to show. The object hides in its first frame until all are met.</summary>
public abstract class AllOfActivator : Component
{
    [Authored] internal bool m_DoNotActivateAfterLoad;
    [Authored] internal EventList m_OnActivated = new();

    public bool OkToActivate { get; private set; }

    public void SetOkToActivate(bool value)
    {
        if (OkToActivate == value)
            return;
        OkToActivate = value;
        if (value)
            ActivateIfAllReady();
    }

    protected override void Started()
    {
        if (!ActivateIfAllReady())
            SceneObject.IsActive = false;
    }

    private bool ActivateIfAllReady()
    {
        if (SceneObject.GetComponents<AllOfActivator>().Exists(condition => !condition.OkToActivate))
            return false;
        if (!m_DoNotActivateAfterLoad)
            SceneObject.IsActive = true;
        m_OnActivated.Raise();
        return true;
    }
}
