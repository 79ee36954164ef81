namespace Marrowick.Game;

/// <summary>A level whose outro is measured.</summary>
public readonly record struct LevelPerformanceConfig(int levelId, int chapterId, int venueId);
