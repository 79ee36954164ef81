/*
 * Serves a clip from one array of samples, which Decode fills once and Copy reads by position.
 */
namespace Marrowick.Engine;

/// <summary>A short clip that is decoded completely.</summary>
internal sealed class HeldSound(SoundClip clip, bool isServed) : SoundSource(clip, isServed)
{
    /// <summary>Null until they are decoded.</summary>
    private volatile short[]? m_Samples = clip.IsComputed ? [] : clip.Decoded;

    /// <summary>
    /// Computed clips start with an empty array, not null, so they skip decoding.
    /// </summary>
    protected override bool HasEnough => m_Samples is not null;

    protected override void Decode() => m_Samples ??= Clip.Decode();

    protected override int Copy(long first, Span<float> into)
    {
        if (m_Samples is not { } samples)
            return 0;
        var place = Clip.PlaceAfter(first);
        // In frames: 1024 floats in 2 channels take 512, or fewer near the clip's end.
        var count = Math.Min(into.Length / Channels, Clip.FrameCount - place);
        Clip.CopyTo(into[..(count * Channels)], samples, place);
        return count;
    }
}
