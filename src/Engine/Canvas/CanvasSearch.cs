using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Looks for the elements of a canvas that lie under a point of the screen.</summary>
internal struct CanvasSearch(CanvasRayCaster caster, Canvas canvas, Vector2 point, List<RayHit> hits)
{
    private readonly Camera? m_Camera = canvas.EventCamera;
    private readonly ScreenRay m_Ray = new(point, canvas.EventCamera);
    private int m_Place;

    public void Run()
    {
        if (!canvas.Root.IsSeenBy(m_Camera))
            return;
        for (var o = canvas.SceneObject.Parent; o is not null; o = o.Parent)
        {
            var above = new CanvasPart(o);
            if (above.Canvas is { IsOn: false } || above.Group is { TakesRays: false } || IsCutAway(above))
                return;
        }
        Search(canvas.SceneObject, canvas);
    }

    /// <param name="shownBy">The canvas with whose order the object is drawn.</param>
    private void Search(SceneObject owner, Canvas shownBy)
    {
        if (!owner.IsActiveInTree)
            return;
        var part = new CanvasPart(owner);
        if (part.Group is { TakesRays: false })
            return;
        if (part.Canvas is { } other && other != canvas)
        {
            if (!other.IsOn || owner.GetComponent<CanvasRayCaster>() is not null)
                return;
            shownBy = other.HasOwnOrder ? other : shownBy;
        }

        m_Place++;
        if (part.Element is { TakesRays: true } element && IsHit(element.Transform, out var worldPoint))
        {
            hits.Add(new RayHit(owner, caster, m_Camera, worldPoint)
            {
                Front = (RayHit.PlaceOf(m_Camera), shownBy.DrawingKey(m_Camera), m_Place),
            });
        }
        if (IsCutAway(part))
            return;
        foreach (var child in owner.ChildList)
            Search(child, shownBy);
    }

    private readonly bool IsCutAway(in CanvasPart part) => part.Clip is not null && !IsHit(part.Clip.Transform, out _);

    private readonly bool IsHit(CanvasTransform place, out Vector3 worldPoint)
    {
        worldPoint = default;
        if (m_Ray.Cross(place) is not { } point || !place.Rect.Contains(point))
            return false;
        worldPoint = place.ToWorld(new Vector3(point, 0));
        return true;
    }
}
