using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Follows its route without being told.</summary>
public sealed class AutoNavigateComponent : IComponent;
