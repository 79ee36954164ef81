using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Marks a party whose patience has run out.</summary>
public sealed class HappinessExhaustedComponent : IComponent;
