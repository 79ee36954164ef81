using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Delivers dishes to guests automatically.</summary>
[Unique, PlainView]
public sealed class AutoDeliverSuppliesComponent : IComponent;
