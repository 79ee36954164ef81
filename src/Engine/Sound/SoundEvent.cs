namespace Marrowick.Engine;

/// <summary>
/// Something that can be heard, by the name under which the game asks for it. Volumes are in dB: 0 leaves the clips as
/// they are.
/// </summary>
public sealed class SoundEvent
{
    /// <summary>Such as "event:/sfx/general_ui/coin_fly2". Upper and lower case are the same.</summary>
    public string Path = "";
    public SoundGroup Group;
    public float Volume;

    /// <summary>They start together and stay in step to the sample.</summary>
    public List<SoundLayer> Layers = [];
    public List<SoundParameter> Parameters = [];

    /// <summary>What the parameters change in all layers alike.</summary>
    public List<SoundResponse> Responses = [];

    /// <summary>
    /// By how much the speed differs from one start to the next: 0.15 is up to 15 % slower or faster.
    /// </summary>
    public float SpeedVariation;

    /// <summary>Seconds in which it fades when it is stopped.</summary>
    public float FadeOut = 0.03f;

    /// <summary>Events with the same name here make one row, as if they were one. Empty: it makes its own.</summary>
    public string Row = "";

    /// <summary>Seconds: starts that follow each other within them make a row. 0: every start is a new one.</summary>
    public float RowTime;

    /// <summary>
    /// Seconds: a start that follows the last of its row sooner is not heard, for it would only double it.
    /// </summary>
    public float Spacing;

    /// <summary>
    /// Each start in a row plays the next take, up to the last. Otherwise takes are chosen at random.
    /// </summary>
    public bool RowClimbs;

    /// <summary>Added to the volume of a start in a row that has no next take to climb to.</summary>
    public float RowVolume;

    /// <summary>Added to the volume of all music while this plays, such as -4.</summary>
    public float MusicVolume;

    /// <summary>Samples between two beats; 0: beats are not told.</summary>
    public int BeatLength;

    public int BeatsInBar = 4;

    public List<SoundMarker> Markers = [];

    /// <summary>It comes from a place in the world; others are heard alike everywhere.</summary>
    public bool Is3D;

    /// <summary>Units of the world up to which a sound with a place is as loud as it can be.</summary>
    public float MinDistance = 1;

    /// <summary>From here on it is not heard any more.</summary>
    public float MaxDistance = 20;

    /// <summary>Seconds; of what loops, once through.</summary>
    public double Length =>
        Layers.SelectMany(layer => layer.Takes.Select(take => layer.EndOf(take))).DefaultIfEmpty().Max()
        / Mixer.SampleRate;

    /// <summary>It ends by itself.</summary>
    public bool IsOneShot => !Layers.Exists(layer => layer.Takes.Exists(take => take.Clip != null && take.Clip.Loops));

    internal bool HasTimeline => BeatLength > 0 || Markers.Count > 0;

    /// <summary>Its place among the parameters; -1 for one that there is not.</summary>
    internal int FindParameter(string name) =>
        Parameters.FindIndex(parameter => parameter.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
}
