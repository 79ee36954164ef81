using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Frame time of the level, in seconds.</summary>
[Unique]
public sealed class DeltaTimeComponent : IComponent
{
    public float value;
}
