/*
 * Marks an entity as checked out by its presence; it has no data.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class CheckedOutComponent : IComponent;
