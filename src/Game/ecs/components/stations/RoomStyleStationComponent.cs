using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Guests vanish into it instead of sitting at it.</summary>
[PlainView]
public sealed class RoomStyleStationComponent : IComponent;
