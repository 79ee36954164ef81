namespace Marrowick.Game;

public interface IVenuePauseOverrider
{
    /// <summary>Returns true to keep the level running when the player returns to the game.</summary>
    bool IsOverridingVenuePause();
}
