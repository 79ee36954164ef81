using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>One place of the line.</summary>
public sealed class CustomerWaitStationComponent : IComponent;
