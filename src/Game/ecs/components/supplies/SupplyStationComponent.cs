/*
 * Marks an entity as a supply station; it has no settings of its own.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[DataKind, PlainView]
public sealed class SupplyStationComponent : Cloneable, IComponent;
