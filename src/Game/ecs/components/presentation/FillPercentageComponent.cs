using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class FillPercentageComponent : Cloneable, IComponent
{
    public float percentage;
}
