/*
 * Marks an entity that the next tap destroys; it has no data.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class DestroyOnNextTapComponent : IComponent;
