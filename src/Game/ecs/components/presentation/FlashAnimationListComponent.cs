/*
 * Lists an entity's flash animations, starting empty rather than null, under an explicitly named
 * view.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView("FlashAnimationComponentView")]
public sealed class FlashAnimationListComponent : IComponent
{
    public List<FlashAnimationObject> animationList = [];
}
