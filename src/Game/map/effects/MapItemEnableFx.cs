using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What flies about when a place in town gets the look on this object.</summary>
[Unbuilt("town")]
public sealed class MapItemEnableFx : Component
{
    public Vector2 offset;

    public void Play() { }
}
