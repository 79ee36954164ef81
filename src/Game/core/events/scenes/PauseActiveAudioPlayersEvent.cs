/*
 * Tells listeners whether active audio players should be paused (true) or resumed (false).
 */
namespace Marrowick.Game;

public sealed class PauseActiveAudioPlayersEvent(bool paused) : GameEvent<PauseActiveAudioPlayersEvent>
{
    public readonly bool paused = paused;

    public static void Post(bool paused) => new PauseActiveAudioPlayersEvent(paused).PostInternal(EVENT_ID);
}
