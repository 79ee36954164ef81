/*
 * Marks an item as used by its presence; it has no data.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class ItemUsedComponent : IComponent;
