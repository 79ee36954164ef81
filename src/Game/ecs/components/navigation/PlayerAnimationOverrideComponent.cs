using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Played in place of the heroine's standing and walking.</summary>
public sealed class PlayerAnimationOverrideComponent : IComponent
{
    public string overrideAnimationName = "";
    public bool flipX;
    public bool willIdleAfterDuration;
    public float timeUntilIdle;
}
