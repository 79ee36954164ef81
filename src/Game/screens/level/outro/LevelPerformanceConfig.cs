namespace Marrowick.Game;

/// <summary>Level whose outro is measured.</summary>
public readonly record struct LevelPerformanceConfig(int levelId, int chapterId, int venueId);
