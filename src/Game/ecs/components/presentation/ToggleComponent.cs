/*
 * Stores whether a toggle is on; a new one starts off.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class ToggleComponent : Cloneable, IComponent
{
    public bool isToggled;
}
