/*
 * Marks a station for picking up supplies; it has no data.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[DataKind, PlainView]
public sealed class SupplyPickupStationComponent : Cloneable, IComponent;
