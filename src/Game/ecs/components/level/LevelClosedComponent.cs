using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Marks that no more guests are admitted.</summary>
public sealed class LevelClosedComponent : IComponent;
