/*
 * Pairs the sprite renderer of a coin meter with its link; either can be null.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class CoinMeterFillComponent : IComponent
{
    public SpriteRenderer? renderer;
    public CoinMeterLink? link;
}
