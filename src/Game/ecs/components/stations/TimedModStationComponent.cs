using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Marks a station that changes a carried supply after a delay.</summary>
[PlainView]
public sealed class TimedModStationComponent : Cloneable, IComponent;
