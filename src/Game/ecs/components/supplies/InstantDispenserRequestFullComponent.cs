using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Set when a dispenser found no free hand for its dish.</summary>
public sealed class InstantDispenserRequestFullComponent : Cloneable, IComponent
{
    public List<GameEntity> guestContainers = [];
    public int supplyId;
}
