using System.Numerics;

namespace Marrowick.Engine;

/// <summary>An area of any shape, dents included.</summary>
public sealed class PolygonCollider : Collider
{
    public Vector2[] Points = [];

    private readonly ColliderOutline m_Outline = new(isClosed: true);

    internal override void AddOutlines(List<ColliderOutline> outlines)
    {
        if (Points.Length < 3)
            return;
        m_Outline.Place(Points, Offset, Transform.LocalToWorld);
        outlines.Add(m_Outline);
    }
}
