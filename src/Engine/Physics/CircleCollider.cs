namespace Marrowick.Engine;

/// <summary>Stays a circle on an object with different scales for width and height, and uses the larger one.</summary>
public sealed class CircleCollider : Collider
{
    public float Radius = 0.5f;

    private readonly ColliderOutline m_Outline = new(isClosed: true);

    internal override void AddOutlines(List<ColliderOutline> outlines)
    {
        m_Outline.Place([default], Offset, Transform.LocalToWorld, Radius);
        outlines.Add(m_Outline);
    }
}
