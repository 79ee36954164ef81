/*
 * Collects hits for a screen point by walking the canvas in painting order, parents before
 * children. Run first rejects a canvas that its camera does not show, or that an ancestor
 * disables, blocks or clips at this point. Search then goes down the tree and adds a hit for each
 * element that takes rays and contains the point.
 */
using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Searches the elements of a canvas for those under a point of the screen.</summary>
internal readonly struct CanvasSearch(CanvasRayCaster caster, Canvas canvas, Vector2 point, List<RayHit> hits)
{
    private readonly Camera? m_Camera = canvas.EventCamera;
    private readonly ScreenRay m_Ray = new(point, canvas.EventCamera);

    public void Run()
    {
        // An overlay has no camera, so only the first check applies to it.
        if (!canvas.Root.IsSeenBy(m_Camera) || m_Camera is { } camera && !(camera.IsOn && camera.Area.Contains(point)))
            return;
        for (var o = canvas.SceneObject.Parent; o is not null; o = o.Parent)
        {
            var above = new CanvasPart(o);
            if (above.Canvas is { IsOn: false } || above.Group is { TakesRays: false } || IsCutAway(above))
                return;
        }
        Search(canvas.SceneObject, canvas.DrawnWith);
    }

    private void Search(SceneObject owner, Canvas drawnWith)
    {
        if (!owner.IsActiveInTree)
            return;
        var part = new CanvasPart(owner);
        if (part.Group is { TakesRays: false })
            return;
        if (part.Canvas is { } other && other != canvas)
        {
            // A nested canvas with a caster of its own is searched by that one; going on here
            // could report its elements twice.
            if (!other.IsOn || owner.GetComponent<CanvasRayCaster>() is not null)
                return;
            drawnWith = other.HasOwnOrder ? other : drawnWith;
        }

        if (IsCutAway(part))
            return;
        if (part.Element is { TakesRays: true } element && IsHit(element.Transform, out var worldPoint))
        {
            hits.Add(new RayHit(owner, caster, m_Camera, worldPoint)
            {
                DrawingKey = drawnWith.DrawingKey(m_Camera),
            });
        }
        // Comes after the hit on this object's own element, so a point where the clip fades is
        // lost only to the children.
        if (part.Clip is ClipRectangle clip && m_Ray.Cross(clip.Transform) is { } point && clip.Fades(point))
            return;
        foreach (var child in owner.ChildList)
            Search(child, drawnWith);
    }

    /// <summary>
    /// If the ray does not cross the clip's rectangle plane at all, the part counts as cut away.
    /// </summary>
    private bool IsCutAway(in CanvasPart part) => part.Clip is not null
        && !(m_Ray.Cross(part.Clip.Transform) is { } place && part.Clip.Shows(place));

    private bool IsHit(CanvasTransform place, out Vector3 worldPoint)
    {
        worldPoint = default;
        if (m_Ray.Cross(place) is not { } point || !place.Rect.Contains(point))
            return false;
        worldPoint = place.ToWorld(new Vector3(point, 0));
        return true;
    }
}
