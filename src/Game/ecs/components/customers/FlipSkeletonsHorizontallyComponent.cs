using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Figures below it face the other way.</summary>
public sealed class FlipSkeletonsHorizontallyComponent : IComponent;
