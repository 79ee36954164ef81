using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Changes what the visitor carries, and takes its time.</summary>
[PlainView]
public sealed class TimedModStationComponent : Cloneable, IComponent;
