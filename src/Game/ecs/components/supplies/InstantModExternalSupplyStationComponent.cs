/*
 * Marks a station that changes supplies instantly using an external supply, under an explicitly
 * named view.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView("InstantModExternalSupplyStationView")]
public sealed class InstantModExternalSupplyStationComponent : Cloneable, IComponent;
