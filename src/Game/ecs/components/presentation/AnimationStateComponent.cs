/*
 * Holds the animation state by name and id; id and duration start at -1, which sets them apart
 * from a real 0.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[ChangeEvent(ListenerTarget.Self)]
public sealed class AnimationStateComponent : IComponent
{
    public string state = "";
    public int stateId = -1;
    public float duration = -1;
}
