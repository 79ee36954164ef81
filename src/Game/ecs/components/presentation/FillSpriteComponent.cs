using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class FillSpriteComponent : Cloneable, IComponent
{
    public SpriteRenderer? sprite;
}
