using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Music event that the game can play, made of rendered scores.</summary>
/// <param name="Path">Path by which the game plays it.</param>
/// <param name="Make">Called when all scores are rendered.</param>
internal sealed record MusicPiece(string Path, Func<RecordedMusic, SoundEvent> Make)
{
    /// <summary>Bank that contains it.</summary>
    public string Bank { get; init; } = SoundPlan.Music;

    /// <summary>Seconds of the fade-out while the next piece begins.</summary>
    public float FadeOut { get; init; } = 0.5f;

    /// <summary>Venue whose music this is; 0 for none.</summary>
    public int VenueId { get; init; }

    /// <summary>Path of the piece that the game plays afterwards.</summary>
    public string Next { get; init; } = "";
}
