using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class CartComponent : Cloneable, IComponent
{
    public int stationId;
}
