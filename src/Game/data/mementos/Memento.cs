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
}
