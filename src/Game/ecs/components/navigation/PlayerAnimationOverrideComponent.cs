using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Animation that replaces the heroine's idle and walk.</summary>
public sealed class PlayerAnimationOverrideComponent : IComponent
{
    public string overrideAnimationName = "";
    public bool flipX;
    public bool willIdleAfterDuration;
    public float timeUntilIdle;
}
