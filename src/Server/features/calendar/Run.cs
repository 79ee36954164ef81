using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>One occurrence of something in the calendar. The end is exclusive.</summary>
/// <param name="FirstDay">Days since 1970: see <see cref="Calendar"/>.</param>
internal readonly record struct Run(RunKind Kind, long FirstDay, int Days)
{
    /// <summary>Unique id, higher for later runs. The game uses it as the id of events and episodes.</summary>
    [JsonIgnore]
    public int Id => (int)(FirstDay * Calendar.IdsPerDay) + (int)Kind;

    /// <summary>Unix milliseconds, like the end.</summary>
    [JsonIgnore]
    public long Start => Calendar.StartOfDay(FirstDay);

    [JsonIgnore]
    public long End => Calendar.StartOfDay(FirstDay + Days);

    public bool IsOnAt(long moment) => moment >= Start && moment < End;
}
