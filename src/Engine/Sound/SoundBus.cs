namespace Marrowick.Engine;

/// <summary>Settings for all current and future sounds of a group.</summary>
public sealed class SoundBus
{
    /// <summary>At 0, sounds continue without being heard.</summary>
    public float Volume { get; set; } = 1;

    public bool IsPaused { get; set; }
}
