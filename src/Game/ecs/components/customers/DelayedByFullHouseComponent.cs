using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Delays the next party because the venue is full.</summary>
public sealed class DelayedByFullHouseComponent : IComponent;
