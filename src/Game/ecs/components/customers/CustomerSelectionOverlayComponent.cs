/*
 * Keeps the scene object that prompts for a customer, which is null until assigned.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

[Unique, PlainView]
public sealed class CustomerSelectionOverlayComponent : Cloneable, IComponent
{
    public SceneObject? customerPrompt;
}
