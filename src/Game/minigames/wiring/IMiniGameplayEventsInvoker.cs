/*
 * Announces the phases of a play, which MiniGameplayEventsInjector passes on to the receivers.
 */
namespace Marrowick.Game;

public interface IMiniGameplayEventsInvoker
{
    Action? GameStartEvent { get; set; }

    Action? GamePausedEvent { get; set; }

    Action? GameUnPausedEvent { get; set; }

    Action<GameOverType>? GameOverEvent { get; set; }
}
