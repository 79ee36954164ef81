namespace Marrowick.Game;

/// <summary>
/// Keepsake for an achievement. The configuration contains its dates; copies from the server contain the player's
/// progress.
/// </summary>
public sealed class Memento(DictParser parser) : ObjectWithIntIdAssets(parser.GetInt("id"), parser.GetAssets())
{
    public static readonly Func<DictParser, Memento> Parse = parser => new(parser);

    /// <summary>Local time.</summary>
    public DateTime earned = parser.GetOptDateTimeFromUnixTimeMs("earned", DateTime.UnixEpoch).ToLocalTime();

    public int progress = parser.GetOptInt("progress", 0);
    public readonly int target = parser.GetInt("target");
    public readonly int order = parser.GetOptInt("order", -1);
    public readonly int grade = parser.GetOptInt("grade", -1);
    public readonly MementoType type =
        parser.GetOptString("type", "") is { Length: > 0 } name ? MementoTypeUtils.Parse(name) : default;

    /// <summary>Id of the venue, character, quest or set concerned.</summary>
    public readonly int refId = parser.GetOptInt("refId", -1);

    /// <summary>Unix milliseconds, or 0 for none, like <see cref="endDate"/>.</summary>
    public readonly long startDate = parser.GetOptLong("startDate", 0);

    public readonly long endDate = parser.GetOptLong("endDate", 0);
    public readonly string locIdName = parser.GetOptString("locIdName", "");
    public readonly string locIdDescription = parser.GetOptString("locIdDescription", "");
    private int m_PrevProgress = -1;

    /// <summary>Progress before the last update from the server.</summary>
    public int prevProgress
    {
        get => m_PrevProgress == -1 ? progress : m_PrevProgress;
        set => m_PrevProgress = value;
    }

    private static long Now => ServerTimeController.Instance.GetServerTimeMS();

    /// <summary>Time before the start at which a memento may be announced.</summary>
    private static long TeaseTime =>
        (long)((StaticConfigController.Instance.GetConstants()?.mementoTeaseDays ?? 0) * 24 * 60 * 60 * 1000);

    /// <summary>Dates are taken from the configuration, which may no longer contain the memento.</summary>
    private Memento? Configured => StaticConfigController.Instance.GetMementoWithId(id);

    private Memento? Owned => PlayerDataController.Instance.GetMementoWithId(id);

    private bool IsComplete => Owned is { } owned && owned.progress >= target;

    /// <summary>Completed mementos do not expire.</summary>
    public bool IsLimitedTime() => !IsComplete && Configured is { endDate: > 0 };

    public bool Expired() => IsLimitedTime() && Configured!.endDate < Now;

    /// <summary>Whether it can be earned now, or also soon if announcements are allowed.</summary>
    public bool IsValid(bool allowTease)
    {
        if (IsComplete)
            return true;
        if (Configured is not { } configured)
            return false;
        if (configured.startDate > 0 && Now < configured.startDate - (allowTease ? TeaseTime : 0))
            return false;
        return !Expired();
    }

    public bool ShouldTeaseMemento() =>
        Configured is { startDate: > 0 and var start } && Now < start && Now >= start - TeaseTime;

    public bool HasStarted() => Configured is { startDate: >= 0 and var start } && Now >= start;

    /// <summary>Milliseconds; negative after the end, 0 without an end.</summary>
    public long TimeRemaining() => Configured is { endDate: not 0 and var end } ? end - Now : 0;

    public override string ToString()
    {
        var progressText = Owned is { } owned ? $", progress/target={owned.progress}/{target}" : "";
        var name = locIdName.Length == 0 ? "<empty>" : StringManager.Instance.GetString(locIdName);
        return $"id={id}{progressText}, grade={grade}, name={name}";
    }
}
