using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>All rendered scores by file and layer name. The bundle gets those that are used.</summary>
internal sealed class RecordedMusic(BundleDraft bundle, (Score Score, Recording[] Layers)[] recordings)
{
    private readonly Dictionary<string, SoundClip> m_Clips = [];

    /// <summary>Length in samples.</summary>
    public int LengthOf(string score) => Find(score).Score.Length;

    /// <param name="layer">Empty when the score has no layers.</param>
    public SoundLayer Layer(string score, string layer = "", params List<SoundResponse> responses)
    {
        var name = $"{score}-{layer}".TrimEnd('-');
        if (!m_Clips.TryGetValue(name, out var clip))
        {
            var (written, layers) = Find(score);
            clip = layers[Array.IndexOf(written.Layers, layer)].ToClip();
            m_Clips.Add(name, bundle.Add(name, clip));
        }
        return new SoundLayer(clip) { Responses = responses };
    }

    /// <summary>Reports beats and markers of the score to the game. The score must start with the event.</summary>
    public SoundEvent InTime(string score, SoundEvent sound)
    {
        var written = Find(score).Score;
        sound.BeatLength = written.BeatLength * written.Eighth;
        sound.BeatsInBar = written.BarLength / written.BeatLength;
        sound.Markers =
        [
            .. written.Markers.Select(marker => new SoundMarker
            {
                Name = marker.Name,
                Place = written.PlaceOf(marker.Bar, 0),
                Interval = written.Loops ? written.Length : 0,
            }),
        ];
        return sound;
    }

    /// <summary>
    /// Lets the music go on each time with the marked part after the one at which it was left. The score must start with
    /// the event.
    /// </summary>
    public SoundEvent FromAnyTheme(string score, SoundEvent sound)
    {
        sound.StartsAtMarkers = true;
        return InTime(score, sound);
    }

    private (Score Score, Recording[] Layers) Find(string score) =>
        Array.Find(recordings, recording => recording.Score.Name == score) is { Score: not null } found
            ? found
            : throw new InvalidDataException($"There is no score {score}.");
}
