using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>All sounds of the game are played through here.</summary>
public sealed class AudioManager : ASingleton<AudioManager>
{
    /// <summary>Hears of every sound that is asked for.</summary>
    internal event Action<AudioEventInstance>? Played;

    /// <summary>An empty name plays nothing.</summary>
    /// <param name="obj">Where the sound comes from.</param>
    /// <param name="startDelay">Seconds.</param>
    public AudioEventInstance? PlaySound(
        string soundId,
        bool playAsMusic = false,
        bool startImmediately = true,
        SceneObject? obj = null,
        float startDelay = 0)
    {
        if (soundId.Length == 0)
            return null;
        var instance = new AudioEventInstance(soundId);
        if (startImmediately)
            instance.Start();
        Played?.Invoke(instance);
        return instance;
    }

    /// <summary>In seconds; 0 for a sound that no bank has.</summary>
    public float GetEventLength(string soundId) => 0;
}
