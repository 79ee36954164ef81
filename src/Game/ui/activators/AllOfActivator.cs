using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A condition for its object to appear. The object shows once all of its conditions are met.</summary>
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

    private bool ActivateIfAllReady() => false;
}
