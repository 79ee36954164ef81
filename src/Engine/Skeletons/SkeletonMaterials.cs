namespace Marrowick.Engine;

/// <summary>One material in all the ways in which slots mix with what lies behind them.</summary>
internal sealed class SkeletonMaterials
{
    private readonly Dictionary<BlendMode, Material> m_Blended = [];
    private Material? m_Usual;

    /// <summary>For all slots that simply cover what lies behind them. None: the plain one.</summary>
    public Material? Usual
    {
        set
        {
            if (ReferenceEquals(m_Usual, value))
                return;
            m_Usual = value;
            m_Blended.Clear();
        }
    }

    public Material? For(BlendMode blending)
    {
        if (blending == BlendMode.Cover)
            return m_Usual;
        if (!m_Blended.TryGetValue(blending, out var material))
        {
            material = m_Usual == null ? new Material() : m_Usual.Copy();
            material.Blending = blending;
            m_Blended.Add(blending, material);
        }
        return material;
    }
}
