using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Tells like stations apart, such as rooms.</summary>
[PlainView]
public sealed class StationNumberComponent : Cloneable, IComponent
{
    public int value;
}
