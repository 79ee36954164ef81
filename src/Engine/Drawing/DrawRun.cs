namespace Marrowick.Engine;

/// <summary>A draw call: consecutive triangles with the same settings.</summary>
/// <param name="Material">Null for the default material.</param>
/// <param name="Texture">Null for vertex colours only.</param>
/// <param name="First">Index of the first corner.</param>
public readonly record struct DrawRun(Material? Material, Texture? Texture, int First = 0, int Count = 0)
{
    /// <summary>
    /// Number of the mask sheet that limits what is visible, counted from 1. A negative number inverts the mask; 0
    /// means none.
    /// </summary>
    internal int Mask { get; init; }

    /// <summary>Level of the mipmap to use, 0 for the original texture.</summary>
    internal int Copy { get; init; }

    /// <summary>Number of active fades. The contents of each are first drawn on a sheet of their own.</summary>
    internal int Fade { get; init; }

    internal FadeStep FadeStep { get; init; }

    /// <summary>True when both can be one draw call.</summary>
    internal bool IsLike(in DrawRun other) =>
        ReferenceEquals(Material, other.Material) && ReferenceEquals(Texture, other.Texture)
        && Mask == other.Mask && Copy == other.Copy && Fade == other.Fade && FadeStep == other.FadeStep;
}
