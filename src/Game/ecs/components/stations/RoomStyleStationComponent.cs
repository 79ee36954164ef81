using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Marks a station that hides its guests, like a hotel room.</summary>
[PlainView]
public sealed class RoomStyleStationComponent : IComponent;
