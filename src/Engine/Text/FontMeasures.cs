using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>What all letters of a font share. Lengths are shares of the font size.</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct FontMeasures
{
    /// <summary>From the baseline up to the highest letters.</summary>
    public float Ascent;

    /// <summary>From the baseline down to the lowest ones.</summary>
    public float Descent;

    /// <summary>From one baseline to the next.</summary>
    public float LineHeight;

    public float CapitalHeight;

    /// <summary>Pixels of the sheet for the font size.</summary>
    public float Density;

    /// <summary>Pixels of the sheet from the edge of a letter to where the distances end.</summary>
    public float Reach;
}
