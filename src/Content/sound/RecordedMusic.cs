using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>All recorded scores, by the names of their files and layers.</summary>
internal sealed class RecordedMusic
{
    private readonly Dictionary<string, (Score Score, Dictionary<string, SoundClip> Layers)> m_Scores = [];

    public RecordedMusic(BundleDraft bundle, IEnumerable<(Score Score, SoundClip[] Layers)> recordings)
    {
        foreach (var (score, clips) in recordings)
        {
            m_Scores.Add(score.Name, (score, score.Layers.Zip(clips).ToDictionary(
                pair => pair.First, pair => bundle.Add($"{score.Name}-{pair.First}".TrimEnd('-'), pair.Second))));
        }
    }

    /// <summary>In samples.</summary>
    public int LengthOf(string score) => m_Scores[score].Score.Length;

    /// <param name="layer">Empty when the score has no layers.</param>
    public SoundLayer Layer(string score, string layer = "", params List<SoundResponse> responses) =>
        new(m_Scores[score].Layers[layer]) { Responses = responses };
}
