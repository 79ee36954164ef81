/*
 * Marks a supply fling as incoming by its presence; FlingComponent holds the movement data.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class IncomingSupplyFlingComponent : Cloneable, IComponent;
