using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Number that distinguishes stations of the same kind, such as hotel rooms.</summary>
[PlainView]
public sealed class StationNumberComponent : Cloneable, IComponent
{
    public int value;
}
