using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Unique id of an entity, never reused while the game runs. Fields that refer to an id use -1 for none.
/// </summary>
public sealed class IdComponent : IComponent
{
    public int value;
}
