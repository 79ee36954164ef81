using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class RectTransformComponent : Cloneable, IComponent
{
    public CanvasTransform? rectTransform;
}
