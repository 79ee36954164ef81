using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class OrderCollectorFeederStationComponent : IComponent;
