using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Replaces a material's colour, keeping its opacity, and can restore it.</summary>
public class ColorReplacer
{
    private readonly ShaderValue m_ColorId;

    public ColorReplacer(Material material, ShaderValue colorId) : this(material.GetColour(colorId)) =>
        (Material, m_ColorId) = (material, colorId);

    /// <summary>Creates a replacer for renderers that are coloured without a material.</summary>
    private protected ColorReplacer(Colour originalColor) => OriginalColor = originalColor;

    public Colour OriginalColor { get; }

    private protected Material? Material { get; set; }

    public virtual void Apply(Colour color) => Set(color.WithAlpha(OriginalColor.A));

    public virtual void Revert() => Set(OriginalColor);

    private protected virtual void Set(Colour color)
    {
        if (Material != null)
            Material.Set(m_ColorId, color);
    }
}
