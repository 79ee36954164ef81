using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Mirrors all skeletons below this node.</summary>
[PlainView("FlipSkeletonsHorizontallyView")]
public sealed class FlipSkeletonsHorizontallyComponent : IComponent;
