using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Object in town that code finds by a unique name.</summary>
public sealed class NamedMapObject : Component
{
    public string mapObjectName = "";
}
