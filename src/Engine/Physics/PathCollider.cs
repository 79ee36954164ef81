/*
 * Turns the points into a single outline, which is kept between calls so that Place can skip
 * unchanged input.
 */
using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Base class of colliders with a list of points.</summary>
public abstract class PathCollider : Collider
{
    public Vector2[] Points = [];

    private readonly ColliderOutline m_Outline;
    private readonly int m_FewestPoints;

    private protected PathCollider(bool isClosed)
    {
        m_Outline = new ColliderOutline(isClosed);
        m_FewestPoints = isClosed ? 3 : 2;
    }

    internal sealed override void AddOutlines(List<ColliderOutline> outlines)
    {
        // Too few points add no outline; ColliderOutline would take a single point for a circle.
        if (Points.Length < m_FewestPoints)
            return;
        m_Outline.Place(Points, Offset, Transform.LocalToWorld);
        outlines.Add(m_Outline);
    }
}
