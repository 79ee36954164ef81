using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>A piece of music that the game can ask for, put together out of recorded scores.</summary>
/// <param name="Path">By which the game asks for it.</param>
/// <param name="Make">Called when all scores are recorded.</param>
internal sealed record MusicPiece(string Path, Func<RecordedMusic, SoundEvent> Make)
{
    /// <summary>Which has it.</summary>
    public string Bank { get; init; } = SoundPlan.Music;

    /// <summary>Seconds in which it goes while the next begins.</summary>
    public float FadeOut { get; init; } = 0.5f;

    /// <summary>It is the music of this venue.</summary>
    public int VenueId { get; init; }

    /// <summary>The piece that the game plays after it.</summary>
    public string Next { get; init; } = "";
}
