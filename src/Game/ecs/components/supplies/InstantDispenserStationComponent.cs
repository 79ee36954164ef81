using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Marks a dispenser that hands out its dish without delay.</summary>
[PlainView]
public sealed class InstantDispenserStationComponent : Cloneable, IComponent;
