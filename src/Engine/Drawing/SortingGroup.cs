using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// Draws all renderers on its object and below as one unit, in front of or behind others. Within the group they are
/// sorted as usual.
/// </summary>
public sealed class SortingGroup : Renderer
{
    /// <summary>
    /// Ignores a group around it. Speech bubbles use it, to be drawn in front of a house that hides the speaker.
    /// </summary>
    public bool StandsAlone;

    /// <summary>From its position to the point by which it is sorted.</summary>
    public Vector3 SortingOffset;

    private readonly List<(UInt128 Key, Renderer Renderer)> m_Members = [];

    /// <summary>The object's own position only.</summary>
    public override Box Bounds => new(Transform.Position, Transform.Position);

    internal override Vector3 SortingPoint => Transform.Position + SortingOffset;

    /// <summary>Returns the nearest enabled group that contains the renderer.</summary>
    internal static SortingGroup? Around(Renderer renderer)
    {
        if (renderer is SortingGroup { StandsAlone: true })
            return null;
        var start = renderer is SortingGroup ? renderer.SceneObject.Parent : renderer.SceneObject;
        for (var o = start; o is not null; o = o.Parent)
        {
            if (o.SortingGroup is { IsDoomed: false } group)
                return group;
        }
        return null;
    }

    /// <summary>Adds a member for the next drawing.</summary>
    /// <returns>True for the first member.</returns>
    internal bool Take(Renderer member, UInt128 key)
    {
        m_Members.Add((key, member));
        return m_Members.Count == 1;
    }

    /// <summary>Never drawn by itself: its members add the group when they are visible.</summary>
    internal override bool IsSeenBy(Camera? camera) => false;

    internal override void Fill(VertexBatch batch)
    {
        m_Members.Sort(static (a, b) => a.Key.CompareTo(b.Key));
        foreach (var (_, member) in m_Members)
            member.Draw(batch);
        m_Members.Clear();
    }

    private protected override void Switched()
    {
        base.Switched();
        SceneObject.SortingGroup = IsOn ? this : null;
    }
}
