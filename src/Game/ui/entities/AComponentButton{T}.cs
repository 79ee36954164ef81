using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>View that adds its component to the entity on each click, instead of at the start.</summary>
public abstract class AComponentButton<T> : AComponentView<T> where T : class, IComponent, new()
{
    /// <summary>Null for the button on its own object.</summary>
    [Authored] internal Button? m_Button;

    protected override void Enabled()
    {
        m_ReplaceComponentDuringSetupEnabled = false;
        if (m_Button == null)
            m_Button = SceneObject.GetComponent<Button>();
        if (m_Button != null)
            m_Button.Clicked.Add(ReplaceComponent);
    }

    protected override void Disabled()
    {
        if (m_Button != null)
            m_Button.Clicked.Remove(ReplaceComponent);
    }
}
