namespace Marrowick.Content;

/// <summary>What one of the band plays.</summary>
/// <param name="Gain">Decibels.</param>
/// <param name="Pan">-1 is left, 1 right.</param>
/// <param name="Send">Decibels that go into the room.</param>
/// <param name="Layer">Parts of one layer are heard together.</param>
internal sealed record ScorePart(string Name, string Instrument, double Gain, double Pan, double Send, string Layer)
{
    public const string Drums = "drums";

    public List<ScoreNote> Notes { get; } = [];

    public bool IsDrums => Instrument == Drums;
}
