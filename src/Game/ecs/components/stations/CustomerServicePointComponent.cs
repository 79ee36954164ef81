using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Marks the place where collected orders are handed over.</summary>
[PlainView]
public sealed class CustomerServicePointComponent : IComponent;
