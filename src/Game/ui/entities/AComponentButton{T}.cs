using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>A view that brings its component to its entity at each click, and not before.</summary>
public abstract class AComponentButton<T> : AComponentView<T> where T : class, IComponent, new()
{
    /// <summary>Without one, that of its own object.</summary>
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
