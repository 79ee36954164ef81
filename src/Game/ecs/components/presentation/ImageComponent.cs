using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class ImageComponent : Cloneable, IComponent
{
    public Image? image;
}
