namespace Marrowick.Engine;

/// <summary>What a parameter changes.</summary>
public enum SoundProperty
{
    /// <summary>In dB, added to the volume.</summary>
    Volume,

    /// <summary>From 0, silent, to 1: the way to fade a layer in and out.</summary>
    Presence,

    /// <summary>
    /// Pitch and tempo together: 2 is twice as fast and an octave higher. Only of the event as a whole, since its
    /// layers stay in step.
    /// </summary>
    Speed,

    /// <summary>The number of the take that the next start plays, from 0 on.</summary>
    Take,
}
