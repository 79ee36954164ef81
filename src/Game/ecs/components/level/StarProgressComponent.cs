using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The goal bar.</summary>
[Unique]
public sealed class StarProgressComponent : Cloneable, IComponent;
