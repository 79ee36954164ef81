using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>A table, a room: wherever guests are served.</summary>
[PlainView]
public sealed class CustomerStationComponent : Cloneable, IComponent
{
    /// <summary>How the layouts of the configuration call it.</summary>
    public string customerStationName = "";

    /// <summary>Open even in levels whose layout leaves it out.</summary>
    public bool alwaysInLayout;
}
