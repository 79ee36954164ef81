using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Nobody comes in any more.</summary>
public sealed class LevelClosedComponent : IComponent;
