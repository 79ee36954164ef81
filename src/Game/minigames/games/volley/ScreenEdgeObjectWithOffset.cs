/*
 * Pairs an object with the offset that MG9SetObjectOnScreenEdge adds to its edge's world point.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public struct ScreenEdgeObjectWithOffset
{
    public SceneObject go;

    /// <summary>In world units.</summary>
    public Vector3 offset;
}
