/*
 * Marks by its presence that the level's outro animation applies.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class LevelOutroAnimationComponent : IComponent;
