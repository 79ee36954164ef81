/*
 * Marks an entity as frozen by its presence; it has no data.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class FrozenComponent : Cloneable, IComponent;
