using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Marks a star on the goal bar.</summary>
[PlainView]
public sealed class StarComponent : Cloneable, IComponent;
