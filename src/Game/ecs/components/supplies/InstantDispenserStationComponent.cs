using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Gives its dish to whoever comes, without any wait.</summary>
[PlainView]
public sealed class InstantDispenserStationComponent : Cloneable, IComponent;
