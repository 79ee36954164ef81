/*
 * Marks by its presence that the level has started; it is declared unique.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[Unique]
public sealed class LevelStartedComponent : IComponent;
