using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Marks a node whose children are the seats for one party size.</summary>
[DataKind, PlainView]
public sealed class CustomerStationSlotListComponent : Cloneable, IComponent;
