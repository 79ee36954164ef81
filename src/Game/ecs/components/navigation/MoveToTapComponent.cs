using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Goes where the player taps.</summary>
public sealed class MoveToTapComponent : Cloneable, IComponent;
