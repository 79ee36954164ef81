using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Marks the goal bar.</summary>
[Unique, PlainView]
public sealed class StarProgressComponent : Cloneable, IComponent;
