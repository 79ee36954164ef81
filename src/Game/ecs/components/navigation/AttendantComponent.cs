using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Marks a character who serves guests.</summary>
public sealed class AttendantComponent : IComponent;
