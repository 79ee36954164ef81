/*
 * Holds the upward swipe that an entity responds to, null until assigned.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class SwipeableComponent : Cloneable, IComponent
{
    public UpwardSwipe? range;
}
