using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class InstantModExternalSupplyStationComponent : Cloneable, IComponent;
