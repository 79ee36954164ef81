namespace Marrowick.Engine;

/// <summary>On an object that is stretched it stays round and reaches as far as the longer side.</summary>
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
