namespace Marrowick.Engine;

/// <summary>Groups of sounds with a volume of their own.</summary>
public enum SoundGroup
{
    Effects,
    Music,

    /// <summary>Continues while the other groups are paused.</summary>
    Overlay,
}
