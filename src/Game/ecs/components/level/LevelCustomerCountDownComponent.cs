using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Marks the countdown of parties in a level that ends after a number of them.</summary>
[Unique, PlainView]
public sealed class LevelCustomerCountDownComponent : Cloneable, IComponent;
