using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class ItemComponent : Cloneable, IComponent
{
    public string name = "";
}
