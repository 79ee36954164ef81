namespace Marrowick.Engine;

/// <summary>A clip, and how it is played.</summary>
public sealed class SoundTake
{
    public SoundClip? Clip;

    /// <summary>In dB.</summary>
    public float Volume;

    /// <summary>2 is twice as fast and an octave higher.</summary>
    public float Speed = 1;
}
