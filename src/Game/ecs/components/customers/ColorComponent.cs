using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Like colours of seat and guest earn a bonus.</summary>
[ChangeEvent(ListenerTarget.Any)]
public sealed class ColorComponent : IComponent
{
    public StationColor color;
}
