/*
 * Holds the animation skin by name and id and announces changes to listeners on the same entity.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[ChangeEvent(ListenerTarget.Self)]
public sealed class AnimationSkinStateComponent : IComponent
{
    public string state = "";
    public int stateId = -1;
}
