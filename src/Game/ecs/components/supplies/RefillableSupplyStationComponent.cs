using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class RefillableSupplyStationComponent : Cloneable, IComponent;
