/*
 * Matches a plate's length along its container's layout axis to the items that are shown, in each
 * late frame, and switches the plate off when there are none.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Background of a row of buttons. Its length follows the buttons.</summary>
public sealed class HudStripPlate : Component
{
    [Authored] internal HudItemContainer m_Container = null!;
    [Authored] internal CanvasTransform m_Plate = null!;

    protected override void LateFrame()
    {
        var count = m_Container.Items.Count(static item => item.ShouldShow);
        m_Plate.SceneObject.IsActive = count > 0;
        if (m_Container.ScrollRect == null)
        {
            // Nothing clips the row here, so the plate takes the full sum of the shown items'
            // sizes.
            m_Plate.SetSize(
                (Axis)m_Container.LayoutAxis,
                m_Container.Items.Where(static item => item.ShouldShow).Sum(static item => item.LayoutSize));
            return;
        }
        // Without buttons to scroll, clicks belong to the town behind.
        var area = m_Container.ScrollRect.SceneObject.GetComponent<TouchArea>();
        if (area != null)
            area.TakesRays = count > 1;
        if (count > 0)
        {
            var axis = (Axis)m_Container.LayoutAxis;
            var view = (CanvasTransform)m_Container.ScrollRect.SceneObject.Transform;
            // The plate never outgrows the viewport: content of 500 in a view of 300 gives 300,
            // content of 200 gives 200.
            m_Plate.SetSize(axis, Math.Min(m_Container.ContentRect.Size[(int)axis], view.Size[(int)axis]));
        }
    }
}
