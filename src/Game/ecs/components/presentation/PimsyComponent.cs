using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The heroine.</summary>
[Unique, PlainView]
public sealed class PimsyComponent : Cloneable, IComponent;
