/*
 * Keeps the audio event instance of a looping sound, so the loop stays reachable after it starts.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class PlaySoundLoopComponent : Cloneable, IComponent
{
    public AudioEventInstance? eventInstance;
}
