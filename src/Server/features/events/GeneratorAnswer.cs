namespace Marrowick.Server;

/// <summary>How far a look is that makes points of an event.</summary>
/// <param name="ActiveStart">Unix milliseconds, as all times; 0 before it was started.</param>
internal sealed record GeneratorAnswer(long ActiveStart, long ActiveEnd, long LastUpdate, double Balance);
