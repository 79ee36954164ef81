using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Marks a tap that was triggered by the game instead of the player.</summary>
public sealed class AutoTappedComponent : IComponent;
