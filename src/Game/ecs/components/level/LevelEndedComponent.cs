/*
 * Marks by its presence that the level has ended.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class LevelEndedComponent : IComponent;
