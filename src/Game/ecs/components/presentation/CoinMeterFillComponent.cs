using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class CoinMeterFillComponent : IComponent
{
    public SpriteRenderer? renderer;
    public CoinMeterLink? link;
}
