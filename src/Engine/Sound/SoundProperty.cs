namespace Marrowick.Engine;

/// <summary>Properties that a parameter can change.</summary>
public enum SoundProperty
{
    /// <summary>Added to the volume, in dB.</summary>
    Volume,

    /// <summary>Factor from 0 for silence to 1, for fading a layer in and out.</summary>
    Presence,

    /// <summary>
    /// Factor on pitch and tempo: 2 is twice as fast and an octave higher. Only for the whole event, since its layers
    /// are synchronised.
    /// </summary>
    Speed,

    /// <summary>Index of the take for the next start.</summary>
    Take,
}
