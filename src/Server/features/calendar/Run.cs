using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>One time at which something is on: from its start up to, not including, its end.</summary>
/// <param name="FirstDay">Counted as in <see cref="Calendar"/>.</param>
internal readonly record struct Run(RunKind Kind, long FirstDay, int Days)
{
    /// <summary>Later runs have higher ids, and none comes again. The game knows events and episodes by them.</summary>
    [JsonIgnore]
    public int Id => (int)(FirstDay * Calendar.IdsPerDay) + (int)Kind;

    /// <summary>Unix milliseconds, as the end.</summary>
    [JsonIgnore]
    public long Start => Calendar.StartOfDay(FirstDay);

    [JsonIgnore]
    public long End => Calendar.StartOfDay(FirstDay + Days);

    public bool IsOnAt(long moment) => moment >= Start && moment < End;
}
