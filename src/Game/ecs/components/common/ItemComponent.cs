/*
 * Gives an entity its item name, which is empty until set.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class ItemComponent : Cloneable, IComponent
{
    public string name = "";
}
