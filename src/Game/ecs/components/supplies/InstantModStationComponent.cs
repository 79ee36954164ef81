using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Marks a station that changes a carried supply without delay.</summary>
[PlainView]
public sealed class InstantModStationComponent : Cloneable, IComponent;
