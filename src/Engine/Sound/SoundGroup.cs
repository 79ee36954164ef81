namespace Marrowick.Engine;

/// <summary>What players turn on and off by itself.</summary>
public enum SoundGroup
{
    Effects,
    Music,

    /// <summary>Plays while all else is paused.</summary>
    Overlay,
}
