using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Something in town that code looks up by a name of its own.</summary>
public sealed class NamedMapObject : Component
{
    public string mapObjectName = "";
}
