namespace Marrowick.Content;

/// <param name="Frequency">Hz.</param>
/// <param name="Length">Seconds until the note is stopped. Instruments that ring out ignore it.</param>
/// <param name="Velocity">From about 0.2 (soft) to 1 (strong).</param>
/// <param name="Seed">Random seed of its noise, which makes each note slightly different.</param>
internal readonly record struct Note(double Frequency, double Length, double Velocity, int Seed)
{
    /// <summary>Final frequency of a slide.</summary>
    public double LastFrequency { get; init; } = Frequency;

    public double FrequencyAt(double time) => LastFrequency == Frequency
        ? Frequency
        : Frequency * Math.Pow(LastFrequency / Frequency, Math.Clamp(time / Length, 0, 1));
}
