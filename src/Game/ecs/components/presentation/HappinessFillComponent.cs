/*
 * Holds a happiness meter's renderer and whether the meter is parented to the order bubble.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class HappinessFillComponent : IComponent
{
    public SpriteRenderer? renderer;
    public bool parentMeterToOrderBubble;
}
