using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Guests vanish into it instead of sitting at it.</summary>
public sealed class RoomStyleStationComponent : IComponent;
