namespace Marrowick.Engine;

/// <summary>A sound that the game plays by name. Volumes are in dB; 0 keeps the recorded volume.</summary>
public sealed class SoundEvent
{
    /// <summary>Name such as "event:/sfx/general_ui/coin_fly2", ignoring case.</summary>
    public string Path = "";
    public SoundGroup Group;
    public float Volume;

    /// <summary>Play in parallel, synchronised to the sample.</summary>
    public List<SoundLayer> Layers = [];
    public List<SoundParameter> Parameters = [];

    /// <summary>Effects of the parameters on all layers.</summary>
    public List<SoundResponse> Responses = [];

    /// <summary>Random variation of the speed at each start: 0.15 is up to 15 % slower or faster.</summary>
    public float SpeedVariation;

    /// <summary>Duration in seconds when it is stopped.</summary>
    public float FadeOut = 0.03f;

    /// <summary>Events with the same name here are counted as one series. "" for a series of its own.</summary>
    public string Row = "";

    /// <summary>Longest time in seconds between two starts of a series. 0 makes every start a new series.</summary>
    public float RowTime;

    /// <summary>Minimum time in seconds between two starts. Earlier ones are not played.</summary>
    public float Spacing;

    /// <summary>
    /// Plays the next take at each start in a series, up to the last one. Otherwise takes are random.
    /// </summary>
    public bool RowClimbs;

    /// <summary>Added to the volume of a start in a series when there is no further take.</summary>
    public float RowVolume;

    /// <summary>Added to the volume of all music while this plays, such as −4.</summary>
    public float MusicVolume;

    /// <summary>Samples per beat; 0 for no beat events.</summary>
    public int BeatLength;

    public int BeatsInBar = 4;

    public List<SoundMarker> Markers = [];

    /// <summary>Starts at any of its markers, and later at the one after the part at which it was left.</summary>
    public bool StartsAtMarkers;

    /// <summary>True for sounds with a position in the world.</summary>
    public bool Is3D;

    /// <summary>Distance in world units within which a sound has its full volume.</summary>
    public float MinDistance = 1;

    /// <summary>Distance in world units beyond which it is silent.</summary>
    public float MaxDistance = 20;

    /// <summary>In seconds; for loops, the length of one round.</summary>
    public double Length =>
        Layers.SelectMany(layer => layer.Takes.Select(take => layer.EndOf(take))).DefaultIfEmpty().Max()
        / Mixer.SampleRate;

    /// <summary>True for a sound that ends by itself.</summary>
    public bool IsOneShot => !Layers.Exists(layer => layer.Takes.Exists(take => take.Clip != null && take.Clip.Loops));

    internal bool HasTimeline => BeatLength > 0 || Markers.Count > 0;

    /// <summary>Returns the index of a parameter, or −1.</summary>
    internal int FindParameter(string name) =>
        Parameters.FindIndex(parameter => parameter.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
}
