namespace Marrowick.Content;

/// <summary>Part of one instrument in a score.</summary>
/// <param name="Gain">Decibels.</param>
/// <param name="Pan">-1 is left, 1 right.</param>
/// <param name="Send">Decibels sent to the reverb.</param>
/// <param name="Layer">Parts of one layer are played together.</param>
internal sealed record ScorePart(string Name, string Instrument, double Gain, double Pan, double Send, string Layer)
{
    public const string Drums = "drums";

    public List<ScoreNote> Notes { get; } = [];

    public bool IsDrums => Instrument == Drums;
}
