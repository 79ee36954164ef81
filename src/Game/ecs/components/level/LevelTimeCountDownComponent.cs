using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Its countdown is that of a level that ends by the clock.</summary>
[Unique, PlainView]
public sealed class LevelTimeCountDownComponent : Cloneable, IComponent;
