using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Colour of a seat or guest. Matching colours earn a bonus.</summary>
[ChangeEvent(ListenerTarget.Any), PlainView]
public sealed class ColorComponent : IComponent
{
    public StationColor color;
}
