using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>One place of the line.</summary>
[PlainView("CustomerWaitStationView")]
public sealed class CustomerWaitStationComponent : IComponent;
