using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Dishes find their way to the guests by themselves.</summary>
[Unique, PlainView]
public sealed class AutoDeliverSuppliesComponent : IComponent;
