using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Patience is at an end.</summary>
public sealed class HappinessExhaustedComponent : IComponent;
