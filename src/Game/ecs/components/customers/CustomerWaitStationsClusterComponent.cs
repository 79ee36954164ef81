using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Marks a node whose children are the places of one waiting line.</summary>
[PlainView("CustomerWaitStationsClusterView")]
public sealed class CustomerWaitStationsClusterComponent : IComponent;
