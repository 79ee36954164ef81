/*
 * Subscribes each receiver to the start, pause, resume and game-over events of each invoker.
 * Receivers that leave out the last three get the empty methods of the interface.
 */
namespace Marrowick.Game;

public sealed class MiniGameplayEventsInjector : AMiniGameInjector
{
    protected override void Started() =>
        Connect<IMiniGameplayEventsInvoker, IMiniGameplayEventsReceiver>(static (invoker, receiver) =>
        {
            invoker.GameStartEvent += receiver.GameStartEvent;
            invoker.GamePausedEvent += receiver.GamePausedEvent;
            invoker.GameUnPausedEvent += receiver.GameUnPausedEvent;
            invoker.GameOverEvent += receiver.GameOverEvent;
        });
}
