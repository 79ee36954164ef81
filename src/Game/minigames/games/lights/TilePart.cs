using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Optional part of a tile.</summary>
public struct TilePart
{
    public TilePartEnum part;
    public bool enable;
    public SceneObject partObject;
}
