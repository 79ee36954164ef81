/*
 * Measures the common bounding box of the listed parts and shifts its own object so that the
 * middle of the box lands where the object was at creation. Created records that position, Center
 * does the measuring through BoxOf and the move, and Frame repeats this if m_AutoCenter is set;
 * otherwise other code has to call Center. The last box stays in m_CurrMin and m_CurrMax, from
 * which the debug area is drawn.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Moves its object so that the centre of some descendants is at the object's initial position.</summary>
public sealed class NodeCenterer : Component
{
    private const string AreaName = "ExtentsArea_DEBUG";

    [Authored] internal SceneObject?[] m_SubRects = [];

    /// <summary>Debug option for authors.</summary>
    [Authored] internal bool m_ShowCalculatedExtents;

    /// <summary>Centres again in every frame.</summary>
    [Authored] internal bool m_AutoCenter;

    private Vector3 m_InitialLocalPosition;
    private bool m_HasCentered;
    private Vector2 m_CurrMin;
    private Vector2 m_CurrMax;
    private Image? m_ExtentsDebugArea;

    public void Center()
    {
        if (m_SubRects.Length == 0)
            return;
        m_HasCentered = true;
        (m_CurrMin, m_CurrMax) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var part in m_SubRects)
        {
            // Missing parts, and those without a measurable box, do not count.
            if (part == null || BoxOf(part) is not { } box)
                continue;
            (m_CurrMin, m_CurrMax) = (Vector2.Min(m_CurrMin, box.Min), Vector2.Max(m_CurrMax, box.Max));
        }
        // The minimum is still above the maximum if no part was measured; the object then stays
        // where it is.
        if (m_CurrMin.X > m_CurrMax.X)
            return;
        // Starts from the initial position, not the current one, so repeated calls do not add up.
        // A box from -10 to 50 has its centre at 20, so the object moves 20 to the left of its
        // initial position.
        Transform.LocalPosition = m_InitialLocalPosition - new Vector3((m_CurrMin + m_CurrMax) / 2, 0);
    }

    /// <summary>Shows the measured area to authors.</summary>
    public void CreateOrUpdateExtentsDebugArea()
    {
        if (!m_HasCentered)
            return;
        if (m_ExtentsDebugArea == null)
        {
            // A child of this object, so that it shares the coordinates of directly attached parts
            // and moves with them.
            m_ExtentsDebugArea =
                SceneObject.Create(AreaName, SceneObject, new CanvasTransform()).AddComponent<Image>();
            (m_ExtentsDebugArea.Colour, m_ExtentsDebugArea.TakesRays) = (new Colour(1, 0, 0, 0.5f), false);
        }
        m_ExtentsDebugArea.Transform.SizeDelta = Vector2.Abs(m_CurrMax - m_CurrMin);
        m_ExtentsDebugArea.Transform.LocalPosition = new Vector3((m_CurrMax + m_CurrMin) / 2, 0);
    }

    /// <summary>
    /// Deactivates the target and destroys nothing.
    /// </summary>
    public static void EditorDestroy(SceneObject? target) => GameObjectUtils.LazySetActive(target, false);

    protected override void Created() => m_InitialLocalPosition = Transform.LocalPosition;

    protected override void Frame()
    {
        if (m_AutoCenter)
            Center();
        // Follows the centring, so the area shows this frame's box.
        if (m_ShowCalculatedExtents)
            CreateOrUpdateExtentsDebugArea();
    }

    /// <summary>
    /// Box relative to the part's parent, or null for a part with neither a label nor a canvas
    /// transform.
    /// </summary>
    private static Rect? BoxOf(SceneObject part)
    {
        var place = new Vector2(part.Transform.LocalPosition.X, part.Transform.LocalPosition.Y);
        var label = part.GetComponent<Label>();
        if (label != null)
        {
            // A label counts with the bounds of its text rather than its rectangle.
            var words = label.Block.Bounds;
            return words with { X = place.X + words.X, Y = place.Y + words.Y };
        }
        var area = part.Transform as CanvasTransform;
        if (area == null)
            return null;
        var (rect, scale) = (area.Rect, new Vector2(area.LocalScale.X, area.LocalScale.Y));
        // At place 100 with scale 2, a rectangle from -20 with width 40 begins at 60 and is 80
        // wide.
        var (low, size) = (place + rect.Min * scale, rect.Size * scale);
        return new Rect(low.X, low.Y, size.X, size.Y);
    }
}
