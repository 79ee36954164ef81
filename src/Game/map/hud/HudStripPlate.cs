using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Background of a row of buttons. Its length follows the buttons; a single button has none.</summary>
public sealed class HudStripPlate : Component
{
    [Authored] internal HudItemContainer m_Container = null!;
    [Authored] internal CanvasTransform m_Plate = null!;

    protected override void LateFrame()
    {
        var isNeeded = m_Container.Items.Count(static item => item.ShouldShow) > 1;
        m_Plate.SceneObject.IsActive = isNeeded;
        if (m_Container.ScrollRect == null)
            return;
        // Without buttons to scroll, clicks belong to the town behind.
        var area = m_Container.ScrollRect.SceneObject.GetComponent<TouchArea>();
        if (area != null)
            area.TakesRays = isNeeded;
        if (isNeeded)
        {
            var axis = (Axis)m_Container.LayoutAxis;
            var view = (CanvasTransform)m_Container.ScrollRect.SceneObject.Transform;
            m_Plate.SetSize(axis, Math.Min(m_Container.ContentRect.Size[(int)axis], view.Size[(int)axis]));
        }
    }
}
