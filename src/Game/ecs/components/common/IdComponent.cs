using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Names an entity as long as the game runs: none is given twice. Fields that hold one say −1 for nobody.
/// </summary>
public sealed class IdComponent : IComponent
{
    public int value;
}
