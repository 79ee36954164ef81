namespace Marrowick.Engine;

/// <summary>
/// Changes fields of an object and its descendants over time. Create it with a <see cref="ClipDraft"/>.
/// </summary>
public sealed class AnimationClip
{
    /// <summary>In seconds.</summary>
    public float Length;

    public ClipTrack[] Tracks = [];

    /// <summary>Sorted by time.</summary>
    public ClipEvent[] Events = [];
}
