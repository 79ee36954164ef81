namespace Marrowick.Engine;

/// <summary>A long clip, decoded a little ahead of the place where it is read.</summary>
internal sealed class StreamedSound(SoundClip clip, bool isServed) : SoundSource(clip, isServed)
{
    /// <summary>Samples of a channel: 0.7 seconds.</summary>
    private const int Lead = 1 << 15;

    private readonly LongSamples m_Samples = clip.ShareLongSamples();

    protected override int Count => m_Samples.Count;

    protected override int Reserve => Lead / 4;

    protected override void Decode() => m_Samples.DecodeTo(Math.Min(Wanted + Lead, Clip.FrameCount));

    protected override void Copy(int first, Span<float> into) => m_Samples.CopyTo(into, first);
}
