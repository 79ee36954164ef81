using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Frame of a canvas animation.</summary>
public sealed class CanvasMeshData : DataAsset
{
    /// <summary>The range −0.5 to 0.5 covers the element in both directions.</summary>
    public Vector3[] vertices = [];

    /// <summary>Texture coordinates from 0 to 1.</summary>
    public Vector2[] uv = [];

    /// <summary>If there are too few, all vertices are white.</summary>
    public Colour[] colors32 = [];

    /// <summary>Three vertex indices per triangle.</summary>
    public int[] triangles = [];

    public Box bounds;
}
