using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Recolours a material without a colour property by replacing its shader.</summary>
public sealed class ShaderColorReplacer : ColorReplacer
{
    private readonly Renderer m_Renderer;
    private readonly Shader m_ReplacementShader;
    private Shader m_OriginalShader;

    public ShaderColorReplacer(Renderer renderer, Material material, Shader replacementShader, ShaderValue colorId)
        : base(material, colorId)
    {
        (m_Renderer, m_ReplacementShader, m_OriginalShader) = (renderer, replacementShader, material.Shader);
    }

    public override void Apply(Colour color)
    {
        if (Material == null)
            return;
        Material.Shader = m_ReplacementShader;
        // There was no original colour whose opacity could be kept.
        Set(color);
    }

    public override void Revert()
    {
        if (Material != null)
            Material.Shader = m_OriginalShader;
    }

    /// <summary>Applies the colour again if the renderer's material or its shader has changed.</summary>
    public void Reapply(Colour color)
    {
        if (m_Renderer == null || m_Renderer.Material is var shown && shown != null && shown.Shader == m_ReplacementShader)
            return;
        Material = m_Renderer.OwnMaterial;
        m_OriginalShader = Material.Shader;
        Apply(color);
    }
}
