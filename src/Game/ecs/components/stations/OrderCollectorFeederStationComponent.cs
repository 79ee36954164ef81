/*
 * Marks a station that feeds an order collector; it holds no reference to that collector.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class OrderCollectorFeederStationComponent : IComponent;
