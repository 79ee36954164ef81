using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Figures below it face the other way.</summary>
[PlainView("FlipSkeletonsHorizontallyView")]
public sealed class FlipSkeletonsHorizontallyComponent : IComponent;
