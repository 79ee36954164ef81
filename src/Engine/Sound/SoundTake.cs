namespace Marrowick.Engine;

/// <summary>A clip with its volume and speed.</summary>
public sealed class SoundTake
{
    public SoundClip? Clip;

    /// <summary>In dB.</summary>
    public float Volume;

    /// <summary>Factor: 2 is twice as fast and an octave higher.</summary>
    public float Speed = 1;
}
