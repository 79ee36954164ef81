namespace Marrowick.Server;

/// <summary>Boosts that last for a fixed time.</summary>
internal static class Totems
{
    public const string FreePlay = "freePlay";
    public const string GoldDrop = "goldDrop";
    public const string EpisodeCurrency = "episodeCurrency";

    private const int MillisecondsPerMinute = 60_000;

    /// <summary>
    /// Milliseconds after its end during which a totem still counts, because the call may have begun earlier.
    /// </summary>
    private const int Grace = 5000;

    [AddsTo(AnswerPart.Player)]
    public static object Describe(Turn turn) => new { ActiveTotems = FindActive(turn) };

    /// <summary>Adds active totems to any answer, because many answers replace the game's list.</summary>
    [AddsTo(AnswerPart.Every)]
    public static object? DescribeNews(Turn turn) => FindActive(turn) is { Length: > 0 } active
        ? new { ActiveTotems = active }
        : null;

    public static bool IsActive(Turn turn, string type) => turn.State<TotemState>().Active
        .Exists(totem => totem.Type == type && totem.Expires + Grace > turn.Now);

    /// <summary>Starts the totem, or extends a running one.</summary>
    [Grants("totem")]
    public static IEnumerable<ItemQuantity>? Start(Turn turn, ItemQuantity item)
    {
        var rules = turn.Rules.Get<TotemTable>().Totems.First(totem => totem.Id == item.RefId);
        var state = turn.State<TotemState>();
        var end = FindActive(turn).FirstOrDefault(totem => totem.Type == rules.Type)?.Expires ?? turn.Now;
        state.Active.RemoveAll(totem => totem.Type == rules.Type || totem.Expires + Grace < turn.Now);
        var duration = (long)rules.DurationInMinutes * MillisecondsPerMinute * item.Quantity;
        state.Active.Add(new ActiveTotem(rules.Type, end + duration));
        return null;
    }

    /// <summary>Ends totems that were started while preparing the player.</summary>
    [Listener(After = [typeof(StoryPast)])]
    public static void End(Turn turn, PlayerPrepared prepared)
    {
        if (prepared.IsNew)
            turn.State<TotemState>().Active.Clear();
    }

    private static ActiveTotem[] FindActive(Turn turn) =>
        [.. turn.State<TotemState>().Active.Where(totem => totem.Expires > turn.Now)];
}
