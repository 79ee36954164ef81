namespace Marrowick.Engine;

/// <summary>
/// Everything visible on its object and below it lies together: in front of or behind others as a whole. Among each
/// other they are sorted as usual.
/// </summary>
public sealed class SortingGroup : Renderer
{
    /// <summary>Another group around it counts for nothing: what somebody says lies before the house that hides him.</summary>
    public bool StandsAlone;

    private readonly List<(UInt128 Key, Renderer Renderer)> m_Members = [];

    /// <summary>Of the object alone.</summary>
    public override Box Bounds => new(Transform.Position, Transform.Position);

    /// <summary>The nearest group at work that the renderer belongs to.</summary>
    internal static SortingGroup? Around(Renderer renderer)
    {
        if (renderer is SortingGroup { StandsAlone: true })
            return null;
        var start = renderer is SortingGroup ? renderer.SceneObject.Parent : renderer.SceneObject;
        for (var o = start; o is not null; o = o.Parent)
        {
            if (o.GetComponent<SortingGroup>() is { IsOn: true } group)
                return group;
        }
        return null;
    }

    /// <summary>Until the group is drawn next.</summary>
    /// <returns>True for the first one.</returns>
    internal bool Take(Renderer member, UInt128 key)
    {
        m_Members.Add((key, member));
        return m_Members.Count == 1;
    }

    /// <summary>It is seen as soon as one of its members is.</summary>
    internal override bool IsSeenBy(Camera? camera) => false;

    internal override void Fill(VertexBatch batch)
    {
        m_Members.Sort(static (a, b) => a.Key.CompareTo(b.Key));
        foreach (var (_, member) in m_Members)
            member.Draw(batch);
        m_Members.Clear();
    }
}
