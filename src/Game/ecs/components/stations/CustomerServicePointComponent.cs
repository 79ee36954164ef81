using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Where collected orders are handed over.</summary>
[PlainView]
public sealed class CustomerServicePointComponent : IComponent;
