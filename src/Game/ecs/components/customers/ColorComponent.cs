using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Like colours of seat and guest earn a bonus.</summary>
[ChangeEvent(ListenerTarget.Any), PlainView]
public sealed class ColorComponent : IComponent
{
    public StationColor color;
}
