using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class ToggleComponent : Cloneable, IComponent
{
    public bool isToggled;
}
