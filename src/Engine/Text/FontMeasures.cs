using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>Measures that all glyphs of a font share, as fractions of the font size.</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct FontMeasures
{
    /// <summary>Height of the highest letters above the baseline.</summary>
    public float Ascent;

    /// <summary>Depth of the lowest letters below the baseline.</summary>
    public float Descent;

    /// <summary>Distance between baselines.</summary>
    public float LineHeight;

    public float CapitalHeight;

    /// <summary>Texture pixels per font size.</summary>
    public float Density;

    /// <summary>Texture pixels over which the distance field extends from the edge of a letter.</summary>
    public float Reach;
}
