/*
 * Marks an entity as hidden by its presence; it has no data.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class HiddenComponent : Cloneable, IComponent;
