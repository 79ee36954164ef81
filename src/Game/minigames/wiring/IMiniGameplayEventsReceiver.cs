namespace Marrowick.Game;

public interface IMiniGameplayEventsReceiver
{
    /// <summary>Once more when a lost play goes on.</summary>
    void GameStartEvent();

    void GamePausedEvent() { }

    void GameUnPausedEvent() { }

    /// <summary>The play is lost. After a win nothing is told.</summary>
    void GameOverEvent(GameOverType type) { }
}
