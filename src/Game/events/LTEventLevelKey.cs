namespace Marrowick.Game;

/// <summary>A run of an event, or with a level that level in it.</summary>
public readonly record struct LTEventLevelKey(int eventInstanceId, LevelPath levelPath = default)
{
    public bool IsLevel() => levelPath.IsDefined;
}
