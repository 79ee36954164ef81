using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>A dispenser found no free hand to put its dish in.</summary>
public sealed class InstantDispenserRequestFullComponent : Cloneable, IComponent
{
    public List<GameEntity> guestContainers = [];
    public int supplyId;
}
