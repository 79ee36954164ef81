/*
 * Marks an entity as angry by its presence; it has no data.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class AngryComponent : IComponent;
