namespace Marrowick.Engine;

/// <summary>Materials with which the slots of a skeleton are drawn.</summary>
internal sealed class SkeletonMaterials
{
    private readonly Dictionary<(Material? Material, BlendMode Blending), Material> m_Blended = [];
    private SkeletonData? m_Data;
    private Material? m_Usual;

    /// <summary>Replacements for materials of the data.</summary>
    public Dictionary<Material, Material> Overrides { get; } = [];

    /// <summary>Materials of single slots, by their index. They take precedence over all others.</summary>
    public Dictionary<int, Material> OfSlots { get; } = [];

    /// <param name="usual">For all slots without an override. Null for the materials of the data.</param>
    public void Use(SkeletonData data, Material? usual)
    {
        if (!ReferenceEquals(m_Data, data) || !ReferenceEquals(m_Usual, usual))
            m_Blended.Clear();
        (m_Data, m_Usual) = (data, usual);
    }

    /// <summary>Returns null for the default material.</summary>
    public Material? For(int slot, Texture texture, BlendMode blending)
    {
        var authored = m_Data!.MaterialFor(texture);
        var drawn = m_Usual == null ? authored : m_Usual;
        if (authored is not null && Overrides.TryGetValue(authored, out var other) && other != null)
            drawn = other;
        if (OfSlots.TryGetValue(slot, out var own) && own != null)
            drawn = own;
        if (blending == BlendMode.Cover)
            return drawn;
        if (!m_Blended.TryGetValue((drawn, blending), out var blended))
            m_Blended.Add((drawn, blending), blended = new Material());
        // Copied each time, as its colour may change from frame to frame.
        if (drawn is not null)
            blended.CopyFrom(drawn);
        blended.Blending = blending;
        return blended;
    }
}
