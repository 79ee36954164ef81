/*
 * Marks a station that receives transferred supplies; the class itself holds no data.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class SupplyTransferRecipientStationComponent : Cloneable, IComponent;
