/*
 * Marks by its presence that the level was quit, separately from LevelEndedComponent.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class LevelQuitComponent : IComponent;
