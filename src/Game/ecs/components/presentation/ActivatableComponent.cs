using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class ActivatableComponent : IComponent
{
    public TogglePanel? togglePanel;
}
