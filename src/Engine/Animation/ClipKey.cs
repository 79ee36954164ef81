namespace Marrowick.Engine;

/// <summary>A value that a <see cref="ClipTrack"/> reaches at some time.</summary>
public record struct ClipKey
{
    /// <summary>Seconds.</summary>
    public float Time;

    public ClipValue Value;

    /// <summary>The way to this key from the one before.</summary>
    public Ease Ease;
}
