namespace Marrowick.Engine;

/// <summary>A short clip, decoded once for all.</summary>
internal sealed class HeldSound(SoundClip clip, bool isServed) : SoundSource(clip, isServed)
{
    protected override bool HasNext => Clip.IsDecoded;

    public override void PassTo(long place) { }

    protected override void Decode() => _ = Clip.Samples;

    protected override void Copy(long first, Span<float> into)
    {
        while (!into.IsEmpty && Clip.IsDecoded && Clip.PlaceAfter(first) is var place && place < Clip.End)
        {
            var count = Math.Min(into.Length / Channels, Clip.End - place);
            Clip.Samples.AsSpan((place - Clip.Start) * Channels, count * Channels).CopyTo(into);
            into = into[(count * Channels)..];
            first += count;
        }
        into.Clear();
    }
}
