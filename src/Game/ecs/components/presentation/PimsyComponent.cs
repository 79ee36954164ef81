using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Marks the heroine.</summary>
[Unique, PlainView]
public sealed class PimsyComponent : Cloneable, IComponent;
