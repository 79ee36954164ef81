using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Place where guests are served, such as a table or a hotel room.</summary>
[PlainView]
public sealed class CustomerStationComponent : Cloneable, IComponent
{
    /// <summary>Name in the layouts of the configuration.</summary>
    public string customerStationName = "";

    /// <summary>Available even if the level's layout omits it.</summary>
    public bool alwaysInLayout;
}
