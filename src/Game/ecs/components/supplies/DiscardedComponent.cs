/*
 * Marks an entity as discarded without recording where or when.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class DiscardedComponent : IComponent;
