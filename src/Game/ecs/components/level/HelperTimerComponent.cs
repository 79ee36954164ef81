using Marrowick.Entities;

namespace Marrowick.Game;

[Unique]
public sealed class HelperTimerComponent : Cloneable, IComponent;
