namespace Marrowick.Engine;

/// <summary>A stretch of triangles that is drawn in one go.</summary>
/// <param name="Material">None: the plain material.</param>
/// <param name="Texture">None: the colours of the vertices alone.</param>
/// <param name="First">In the list of corners.</param>
/// <param name="Mask">
/// The sheet of masks through which it is seen, counted from 1; a negative one hides it where it is opaque. 0: none.
/// </param>
/// <param name="Copy">How many times the texture is halved before it is shown.</param>
public readonly record struct DrawRun(
    Material? Material, Texture? Texture, int First, int Count, int Mask = 0, int Copy = 0);
