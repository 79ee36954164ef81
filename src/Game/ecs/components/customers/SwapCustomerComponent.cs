/*
 * Names the animations for a swap, a denied swap and idling, each empty until set.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class SwapCustomerComponent : Cloneable, IComponent
{
    public string swapAnimation = "";
    public string deniedAnimation = "";
    public string idleAnimation = "";
}
