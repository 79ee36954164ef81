namespace Marrowick.Game;

/// <summary>A run of an event, or with a level that level in it.</summary>
public readonly struct LTEventLevelKey(int eventInstanceId, LevelPath level = default)
    : IComparable<LTEventLevelKey>, IEquatable<LTEventLevelKey>
{
    public readonly int eventInstanceId = eventInstanceId;
    public readonly LevelPath level = level;

    public static bool operator ==(LTEventLevelKey a, LTEventLevelKey b) => a.CompareTo(b) == 0;

    public static bool operator !=(LTEventLevelKey a, LTEventLevelKey b) => !(a == b);

    public bool IsLevel() => level.IsDefined;

    /// <summary>The run as a whole comes before its levels.</summary>
    public int CompareTo(LTEventLevelKey other) => (eventInstanceId, OwnLevel).CompareTo((other.eventInstanceId, other.OwnLevel));

    public bool Equals(LTEventLevelKey other) => this == other;

    public override bool Equals(object? obj) => obj is LTEventLevelKey other && this == other;

    public override int GetHashCode() => HashCode.Combine(eventInstanceId, OwnLevel);

    /// <summary>A path that names no level counts as none.</summary>
    private LevelPath OwnLevel => IsLevel() ? level : LevelPath.Undefined;
}
