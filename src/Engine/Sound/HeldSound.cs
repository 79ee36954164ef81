namespace Marrowick.Engine;

/// <summary>A short clip, decoded once for all.</summary>
internal sealed class HeldSound(SoundClip clip, bool isServed) : SoundSource(clip, isServed)
{
    protected override int Count => Clip.IsDecoded ? Clip.FrameCount : 0;

    protected override void Decode() => _ = Clip.Samples;

    protected override void Copy(int first, Span<float> into) => Clip.Samples.AsSpan(first, into.Length).CopyTo(into);
}
