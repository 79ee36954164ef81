using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>For this entity a frame lasts so long.</summary>
public sealed class DeltaTimeOverrideComponent : Cloneable, IComponent
{
    public float deltaTime;
}
