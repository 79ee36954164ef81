namespace Marrowick.Game;

public interface IVenuePauseOverrider
{
    /// <summary>The level is not to be paused when the player comes back to it.</summary>
    bool IsOverridingVenuePause();
}
