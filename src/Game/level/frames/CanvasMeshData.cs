using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>One frame of a canvas animation.</summary>
public sealed class CanvasMeshData : DataAsset
{
    /// <summary>−0.5 to 0.5 in both directions covers the element that shows it.</summary>
    public Vector3[] vertices = [];

    /// <summary>In shares of the texture.</summary>
    public Vector2[] uv = [];

    /// <summary>White for all when there are too few.</summary>
    public Colour[] colors32 = [];

    /// <summary>Three vertices each.</summary>
    public int[] triangles = [];

    public Box bounds;
}
