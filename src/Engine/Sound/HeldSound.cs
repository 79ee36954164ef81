namespace Marrowick.Engine;

/// <summary>A short clip that is decoded completely.</summary>
internal sealed class HeldSound(SoundClip clip, bool isServed) : SoundSource(clip, isServed)
{
    protected override bool HasEnough => Clip.IsDecoded;

    protected override void Decode() => Clip.Decode();

    protected override int Copy(long first, Span<float> into)
    {
        if (!Clip.IsDecoded)
            return 0;
        var place = Clip.PlaceAfter(first);
        var count = Math.Min(into.Length / Channels, Clip.FrameCount - place);
        Clip.CopyTo(into[..(count * Channels)], place);
        return count;
    }
}
