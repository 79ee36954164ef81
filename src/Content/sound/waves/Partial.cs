namespace Marrowick.Content;

/// <summary>Partial tone of a ringing sound.</summary>
/// <param name="Ratio">Frequency relative to that of the note.</param>
/// <param name="FallTime">Seconds to decay by 60 dB.</param>
internal readonly record struct Partial(double Ratio, double Level, double FallTime);
