using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Follows its route automatically.</summary>
public sealed class AutoNavigateComponent : IComponent;
