namespace Marrowick.Server;

/// <summary>News: a shift was played to its end, won or lost. What is granted now is told with its rewards.</summary>
internal sealed record LevelFinished(LevelPath Level, LevelResult Result);
