using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Waits on guests.</summary>
public sealed class AttendantComponent : IComponent;
