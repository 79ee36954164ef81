/*
 * Passes the four corners around the centre through the object's matrix on each call, so the box
 * follows its movement, rotation and scale.
 */
using System.Numerics;

namespace Marrowick.Engine;

public sealed class BoxCollider : Collider
{
    public Vector2 Size = Vector2.One;

    private readonly ColliderOutline m_Outline = new(isClosed: true);

    internal override void AddOutlines(List<ColliderOutline> outlines)
    {
        var (x, y) = (Size.X / 2, Size.Y / 2);
        m_Outline.Place([new(-x, -y), new(x, -y), new(x, y), new(-x, y)], Offset, Transform.LocalToWorld);
        outlines.Add(m_Outline);
    }
}
