namespace Marrowick.Engine;

/// <summary>One of the things that sound at the same time in a <see cref="SoundEvent"/>.</summary>
public sealed class SoundLayer
{
    /// <summary>One of them is played, never the same twice in a row.</summary>
    public List<SoundTake> Takes = [];

    /// <summary>In dB.</summary>
    public float Volume;

    /// <summary>Samples from the start of the event to the start of this layer.</summary>
    public int Delay;

    /// <summary>How many times a loop is heard before it rests for a while; 0: it never does.</summary>
    public int Rounds;

    /// <summary>How many times it is left out then.</summary>
    public int RestingRounds;

    /// <summary>What the parameters change in this layer alone.</summary>
    public List<SoundResponse> Responses = [];

    public SoundLayer() { }

    public SoundLayer(params IEnumerable<SoundClip> takes) =>
        Takes = [.. takes.Select(clip => new SoundTake { Clip = clip })];

    /// <summary>In samples from the start of the event; without one for a missing clip.</summary>
    internal double EndOf(SoundTake take) => take.Clip == null ? 0 : Delay + take.Clip.FrameCount / (double)take.Speed;
}
