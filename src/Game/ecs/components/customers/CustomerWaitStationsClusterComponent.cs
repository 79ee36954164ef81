using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Its children are the places of one line.</summary>
[PlainView("CustomerWaitStationsClusterView")]
public sealed class CustomerWaitStationsClusterComponent : IComponent;
