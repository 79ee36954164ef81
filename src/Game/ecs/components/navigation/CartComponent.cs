/*
 * Links a cart to a station by id, which is 0 until set.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class CartComponent : Cloneable, IComponent
{
    public int stationId;
}
