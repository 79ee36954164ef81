namespace Marrowick.Engine;

/// <summary>A stretch of triangles that is drawn in one go.</summary>
/// <param name="Material">None: the plain material.</param>
/// <param name="Texture">None: the colours of the vertices alone.</param>
/// <param name="First">In the list of corners.</param>
public readonly record struct DrawRun(Material? Material, Texture? Texture, int First = 0, int Count = 0)
{
    /// <summary>
    /// The sheet of masks through which it is seen, counted from 1; a negative one hides it where it is opaque. 0:
    /// none.
    /// </summary>
    internal int Mask { get; init; }

    /// <summary>How many times the texture is halved before it is shown.</summary>
    internal int Copy { get; init; }

    /// <summary>How many fades are open around it. What is in one lies on a sheet of its own first.</summary>
    internal int Fade { get; init; }

    internal FadeStep FadeStep { get; init; }

    /// <summary>Whether both can be drawn in one go.</summary>
    internal bool IsLike(in DrawRun other) =>
        ReferenceEquals(Material, other.Material) && ReferenceEquals(Texture, other.Texture)
        && Mask == other.Mask && Copy == other.Copy && Fade == other.Fade && FadeStep == other.FadeStep;
}
