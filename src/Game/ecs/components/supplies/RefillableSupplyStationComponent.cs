/*
 * Marks a station for refillable supplies; amounts and refill flags are kept in other components.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class RefillableSupplyStationComponent : Cloneable, IComponent;
