using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The goal bar.</summary>
[Unique, PlainView]
public sealed class StarProgressComponent : Cloneable, IComponent;
