using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The tap came from the game, not from a finger.</summary>
public sealed class AutoTappedComponent : IComponent;
