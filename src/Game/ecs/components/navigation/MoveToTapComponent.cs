using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Walks to where the player taps.</summary>
public sealed class MoveToTapComponent : Cloneable, IComponent;
