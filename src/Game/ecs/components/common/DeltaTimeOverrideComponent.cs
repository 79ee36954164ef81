using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Frame time for this entity alone, in place of the level's.</summary>
public sealed class DeltaTimeOverrideComponent : Cloneable, IComponent
{
    public float deltaTime;
}
