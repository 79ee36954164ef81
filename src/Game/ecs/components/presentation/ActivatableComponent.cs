/*
 * Links an entity to the panel that toggles it; null until assigned.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class ActivatableComponent : IComponent
{
    public TogglePanel? togglePanel;
}
