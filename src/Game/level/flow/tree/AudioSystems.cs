using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Systems that play the sounds requested in the frame.</summary>
public sealed class AudioSystems : Feature
{
    public AudioSystems(Contexts contexts)
    {
        Add(new PlaySoundSystem(contexts));
        Add(new PlaySoundLoopSystem(contexts));
        Add(new PlayMusicSystem(contexts));
        Add(new VenueMusicSystem(contexts));
        Add(new SupplyAudioSystem(contexts));
    }
}
