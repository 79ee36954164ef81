using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class FlashAnimationListComponent : IComponent
{
    public List<FlashAnimationObject> animationList = [];
}
