using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Plays what the frame has asked for.</summary>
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
