using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public struct ScreenEdgeObjectWithOffset
{
    public SceneObject go;

    /// <summary>Units of the world.</summary>
    public Vector3 offset;
}
