using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The heroine.</summary>
[Unique]
public sealed class PimsyComponent : Cloneable, IComponent;
