using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>How long this frame is for the level, in seconds.</summary>
[Unique]
public sealed class DeltaTimeComponent : IComponent
{
    public float value;
}
