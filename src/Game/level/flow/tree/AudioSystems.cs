using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Plays what the frame has asked for.</summary>
public sealed class AudioSystems : Feature
{
    public AudioSystems(Contexts contexts)
    {
        Reserve("PlaySoundSystem");
        Reserve("PlaySoundLoopSystem");
        Reserve("PlayMusicSystem");
        Reserve("VenueMusicSystem");
        Reserve("SupplyAudioSystem");
    }
}
