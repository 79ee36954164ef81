using Marrowick.Entities;

namespace Marrowick.Game;

[DataKind]
public sealed class SupplyStationComponent : Cloneable, IComponent;
