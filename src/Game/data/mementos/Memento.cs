namespace Marrowick.Game;

/// <summary>
/// A keepsake for reaching something. The configuration holds each one with its dates; the player's own copies, which
/// the server sends, hold the progress.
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

    /// <summary>The venue, character, quest or set that it is about.</summary>
    public readonly int refId = parser.GetOptInt("refId", -1);

    /// <summary>Unix milliseconds, 0 for none, like <see cref="endDate"/>.</summary>
    public readonly long startDate = parser.GetOptLong("startDate", 0);

    public readonly long endDate = parser.GetOptLong("endDate", 0);
    public readonly string locIdName = parser.GetOptString("locIdName", "");
    public readonly string locIdDescription = parser.GetOptString("locIdDescription", "");
    private int m_PrevProgress = -1;

    /// <summary>Before the server's latest update.</summary>
    public int prevProgress
    {
        get => m_PrevProgress == -1 ? progress : m_PrevProgress;
        set => m_PrevProgress = value;
    }

    private static long Now => ServerTimeController.Instance.GetServerTimeMS();

    /// <summary>How long before its start a memento may already be shown.</summary>
    private static long TeaseTime =>
        (long)((StaticConfigController.Instance.GetConstants()?.mementoTeaseDays ?? 0) * 24 * 60 * 60 * 1000);

    /// <summary>The dates count as the configuration has them; it may have dropped the memento.</summary>
    private Memento? Configured => StaticConfigController.Instance.GetMementoWithId(id);

    private Memento? Owned => PlayerDataController.Instance.GetMementoWithId(id);

    private bool IsComplete => Owned is { } owned && owned.progress >= target;

    /// <summary>What is complete stays, whatever its dates say.</summary>
    public bool IsLimitedTime() => !IsComplete && Configured is { endDate: > 0 };

    public bool Expired() => IsLimitedTime() && Configured!.endDate < Now;

    /// <summary>It can be earned now; with teasing, also when it starts soon.</summary>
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

    /// <summary>Milliseconds; below 0 after the end, 0 without one.</summary>
    public long TimeRemaining() => Configured is { endDate: not 0 and var end } ? end - Now : 0;

    public override string ToString()
    {
        var progressText = Owned is { } owned ? $", progress/target={owned.progress}/{target}" : "";
        var name = locIdName.Length == 0 ? "<empty>" : StringManager.Instance.GetString(locIdName);
        return $"id={id}{progressText}, grade={grade}, name={name}";
    }
}
