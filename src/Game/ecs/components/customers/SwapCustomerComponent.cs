using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class SwapCustomerComponent : Cloneable, IComponent
{
    public string swapAnimation = "";
    public string deniedAnimation = "";
    public string idleAnimation = "";
}
