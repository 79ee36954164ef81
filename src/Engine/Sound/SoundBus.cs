namespace Marrowick.Engine;

/// <summary>What holds for all sounds of a group, those that play and those to come.</summary>
public sealed class SoundBus
{
    /// <summary>At 0 all play on unheard.</summary>
    public float Volume { get; set; } = 1;

    public bool IsPaused { get; set; }
}
