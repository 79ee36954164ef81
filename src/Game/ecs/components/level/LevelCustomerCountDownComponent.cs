using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Its countdown is that of a level that ends after so many parties.</summary>
[Unique, PlainView]
public sealed class LevelCustomerCountDownComponent : Cloneable, IComponent;
