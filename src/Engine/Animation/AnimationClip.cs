namespace Marrowick.Engine;

/// <summary>Moves fields of an object and of all below it over time. Written with a <see cref="ClipDraft"/>.</summary>
public sealed class AnimationClip
{
    /// <summary>Seconds.</summary>
    public float Length;

    public ClipTrack[] Tracks = [];

    /// <summary>In order of their times.</summary>
    public ClipEvent[] Events = [];
}
