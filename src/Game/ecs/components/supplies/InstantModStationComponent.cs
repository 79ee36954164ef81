using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Changes what the visitor carries, without any wait.</summary>
[PlainView]
public sealed class InstantModStationComponent : Cloneable, IComponent;
