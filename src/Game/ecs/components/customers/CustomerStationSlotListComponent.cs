using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Its children are the seats for a party of one size.</summary>
[DataKind, PlainView]
public sealed class CustomerStationSlotListComponent : Cloneable, IComponent;
