using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Suspends updates of the entity's scene object.</summary>
public sealed class DelayViewUpdateComponent : Cloneable, IComponent;
