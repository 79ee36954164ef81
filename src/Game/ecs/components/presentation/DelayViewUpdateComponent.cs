using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The scene keeps showing the entity as it was.</summary>
public sealed class DelayViewUpdateComponent : Cloneable, IComponent;
