namespace Marrowick.Content;

/// <summary>One of the tones in what rings.</summary>
/// <param name="Ratio">Its frequency to that of the note.</param>
/// <param name="FallTime">Seconds to fall by 60 dB.</param>
internal readonly record struct Partial(double Ratio, double Level, double FallTime);
