using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>One of the stars on the goal bar.</summary>
[PlainView]
public sealed class StarComponent : Cloneable, IComponent;
