using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Outline and shadow of a text. Lengths are in the units of the text.</summary>
public record struct TextTrim
{
    private static readonly ShaderValue s_OutlineColour = "_OutlineColor";
    private static readonly ShaderValue s_OutlineWidth = "_OutlineWidth";
    private static readonly ShaderValue s_ShadowColour = "_ShadowColor";
    private static readonly ShaderValue s_ShadowOffset = "_ShadowOffset";

    public Colour OutlineColour;

    /// <summary>Width outside the letters; at most a seventh of their size.</summary>
    public float OutlineWidth;

    /// <summary>Transparent for no shadow.</summary>
    public Colour ShadowColour;

    public Vector2 ShadowOffset;

    public TextTrim(Colour outlineColour, float outlineWidth)
    {
        OutlineColour = outlineColour;
        OutlineWidth = outlineWidth;
    }

    /// <summary>Applies the settings of a material, which have priority.</summary>
    internal readonly TextTrim Under(Material material)
    {
        var trim = this;
        if (material.WasTold(s_OutlineColour, out var value))
            trim.OutlineColour = new Colour(value.X, value.Y, value.Z, value.W);
        if (material.WasTold(s_OutlineWidth, out value))
            trim.OutlineWidth = value.X;
        if (material.WasTold(s_ShadowColour, out value))
            trim.ShadowColour = new Colour(value.X, value.Y, value.Z, value.W);
        if (material.WasTold(s_ShadowOffset, out value))
            trim.ShadowOffset = new Vector2(value.X, value.Y);
        return trim;
    }
}
