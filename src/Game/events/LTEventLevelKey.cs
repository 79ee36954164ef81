namespace Marrowick.Game;

/// <summary>Identifies a run of an event, or one level in it.</summary>
public readonly struct LTEventLevelKey(int eventInstanceId, LevelPath level = default)
    : IComparable<LTEventLevelKey>, IEquatable<LTEventLevelKey>
{
    public readonly int eventInstanceId = eventInstanceId;
    public readonly LevelPath level = level;

    public static bool operator ==(LTEventLevelKey a, LTEventLevelKey b) => a.CompareTo(b) == 0;

    public static bool operator !=(LTEventLevelKey a, LTEventLevelKey b) => !(a == b);

    public bool IsLevel() => level.IsDefined;

    /// <summary>Sorts the run as a whole before its levels.</summary>
    public int CompareTo(LTEventLevelKey other) => (eventInstanceId, OwnLevel).CompareTo((other.eventInstanceId, other.OwnLevel));

    public bool Equals(LTEventLevelKey other) => this == other;

    public override bool Equals(object? obj) => obj is LTEventLevelKey other && this == other;

    public override int GetHashCode() => HashCode.Combine(eventInstanceId, OwnLevel);

    /// <summary>Treats a path that names no level as undefined.</summary>
    private LevelPath OwnLevel => IsLevel() ? level : LevelPath.Undefined;
}
