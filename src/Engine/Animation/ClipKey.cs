namespace Marrowick.Engine;

/// <summary>A value and the time at which a <see cref="ClipTrack"/> reaches it.</summary>
public record struct ClipKey
{
    /// <summary>In seconds.</summary>
    public float Time;

    public ClipValue Value;

    /// <summary>Easing from the previous key to this one.</summary>
    public Ease Ease;
}
