namespace Marrowick.Engine;

/// <summary>One of the parallel layers of a <see cref="SoundEvent"/>.</summary>
public sealed class SoundLayer
{
    /// <summary>One of them is chosen for each start, never the same twice in a row.</summary>
    public List<SoundTake> Takes = [];

    /// <summary>In dB.</summary>
    public float Volume;

    /// <summary>Samples from the start of the event to the start of this layer.</summary>
    public int Delay;

    /// <summary>Number of rounds that a loop plays before it pauses; 0 for no pauses.</summary>
    public int Rounds;

    /// <summary>Number of rounds that the pause lasts.</summary>
    public int RestingRounds;

    /// <summary>Effects of the parameters on this layer only.</summary>
    public List<SoundResponse> Responses = [];

    public SoundLayer() { }

    public SoundLayer(params IEnumerable<SoundClip> takes) =>
        Takes = [.. takes.Select(clip => new SoundTake { Clip = clip })];

    /// <summary>Returns the end in samples from the start of the event; 0 for a missing clip.</summary>
    internal double EndOf(SoundTake take) => take.Clip == null ? 0 : Delay + take.Clip.FrameCount / (double)take.Speed;
}
