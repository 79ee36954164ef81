/*
 * Passes the overridden calls on to Feature only while the flag is set, and switches the feature
 * on or off when the flag changes.
 */
namespace Marrowick.Entities;

/// <summary>A feature that can be deactivated. Its systems are then not called, and collect no entities.</summary>
public class ActivatableFeature : Feature
{
    private bool m_Activated = true;

    public bool Activated
    {
        get => m_Activated;
        set
        {
            if (m_Activated == value) return;
            // Set before Activate is called, because the override below checks this field and
            // would otherwise do nothing.
            m_Activated = value;
            if (value) Activate();
            else Deactivate();
        }
    }

    public override void Activate()
    {
        if (m_Activated) base.Activate();
    }

    public override void Initialize()
    {
        if (m_Activated) base.Initialize();
    }

    public override void Execute()
    {
        if (m_Activated) base.Execute();
    }

    public override void Cleanup()
    {
        if (m_Activated) base.Cleanup();
    }

    public override void TearDown()
    {
        if (m_Activated) base.TearDown();
    }
}
