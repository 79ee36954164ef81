namespace Marrowick.Game;

public interface IMiniGameplayEventsReceiver
{
    /// <summary>Called again when a lost play continues.</summary>
    void GameStartEvent();

    void GamePausedEvent() { }

    void GameUnPausedEvent() { }

    /// <summary>Called when the play is lost, but not after a win.</summary>
    void GameOverEvent(GameOverType type) { }
}
