using System.Numerics;

namespace Marrowick.Engine;

/// <summary>A line from point to point. Nothing is inside of it.</summary>
public sealed class EdgeCollider : Collider
{
    public Vector2[] Points = [];

    private readonly ColliderOutline m_Outline = new(isClosed: false);

    internal override void AddOutlines(List<ColliderOutline> outlines)
    {
        if (Points.Length < 2)
            return;
        m_Outline.Place(Points, Offset, Transform.LocalToWorld);
        outlines.Add(m_Outline);
    }
}
