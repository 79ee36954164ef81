using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Something on a tile that others may lack.</summary>
public struct TilePart
{
    public TilePartEnum part;
    public bool enable;
    public SceneObject partObject;
}
