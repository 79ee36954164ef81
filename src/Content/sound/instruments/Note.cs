namespace Marrowick.Content;

/// <summary>What an instrument is asked to play.</summary>
/// <param name="Frequency">Hz.</param>
/// <param name="Length">Seconds until it is stopped. What rings out does not mind.</param>
/// <param name="Velocity">Around 0.2 for a soft, 1 for a strong one.</param>
/// <param name="Seed">Of its noise: no two notes are quite alike.</param>
internal readonly record struct Note(double Frequency, double Length, double Velocity, int Seed)
{
    /// <summary>Where a slide arrives.</summary>
    public double LastFrequency { get; init; } = Frequency;

    public double FrequencyAt(double time) => LastFrequency == Frequency
        ? Frequency
        : Frequency * Math.Pow(LastFrequency / Frequency, Math.Clamp(time / Length, 0, 1));
}
