namespace Marrowick.Server;

/// <summary>State of a building that produces points for an event.</summary>
/// <param name="ActiveStart">Start in Unix milliseconds, like all times here; 0 before the first start.</param>
internal sealed record GeneratorAnswer(long ActiveStart, long ActiveEnd, long LastUpdate, double Balance);
