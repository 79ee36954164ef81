using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tab of the quest window with its page.</summary>
public sealed class ProgressModalTab : Component
{
    [Authored] internal ProgressModal m_Window = null!;
    [Authored] internal ProgressModal.Tab m_Tab;
    [Authored] internal SceneObject m_Page = null!;
    [Authored] internal SceneObject m_OpenLook = null!;
    [Authored] internal SceneObject m_ClosedLook = null!;

    public void OnPressed() => m_Window.OnTabButtonPressed(m_Tab);

    /// <summary>Position of the tab in its row.</summary>
    internal float X
    {
        get => SceneObject.Transform.LocalPosition.X;
        set
        {
            var way = new Vector3(value - X, 0, 0);
            SceneObject.Transform.LocalPosition += way;
            m_OpenLook.Transform.LocalPosition += way;
        }
    }

    /// <summary>A page that opens begins at its top.</summary>
    internal void Show(bool isOpen)
    {
        var list = m_Page.FindBelow<ScrollView>(withInactive: true);
        if (isOpen && !m_Page.IsActive && list != null)
            list.SetPosition(Axis.Vertical, 1);
        m_Page.IsActive = m_OpenLook.IsActive = isOpen;
        m_ClosedLook.IsActive = !isOpen;
    }
}
