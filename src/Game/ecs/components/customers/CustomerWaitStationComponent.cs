using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Marks a place in the waiting line.</summary>
[PlainView("CustomerWaitStationView")]
public sealed class CustomerWaitStationComponent : IComponent;
