using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Marks the countdown of a level with a time limit.</summary>
[Unique, PlainView]
public sealed class LevelTimeCountDownComponent : Cloneable, IComponent;
