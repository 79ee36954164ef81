namespace Marrowick.Server;

/// <summary>One shift, from its start to its report.</summary>
internal sealed class LevelPlay
{
    public enum Stage
    {
        Open,

        /// <summary>Counted as quit, because another one was started. A late report of its end still counts.</summary>
        Left,

        Settled,
    }

    public string Id { get; init; } = "";

    public LevelPath Level { get; init; } = new(0, 0, 0);

    /// <summary>Unix milliseconds.</summary>
    public long StartedAt { get; init; }

    public Stage State { get; set; }

    /// <summary>Who comes, in this order. Forgotten once the shift is settled.</summary>
    public Party[] Parties { get; set; } = [];

    /// <summary>What it took beside the energy: the boosts that went along.</summary>
    public ItemQuantity[] StartCosts { get; init; } = [];

    /// <summary>The id of the call that started it.</summary>
    public string StartedBy { get; init; } = "";

    /// <summary>See <see cref="Turn.RunId"/>. Between two runs the date may have been turned back.</summary>
    public string StartedIn { get; init; } = "";

    /// <summary>Of the kind of energy that it takes: what the player had when he started it.</summary>
    public EnergyBalance? EnergyBefore { get; init; }

    /// <summary>The run of an event to which it belongs, even if that has ended meanwhile; 0 for none.</summary>
    public int EventId { get; init; }

    /// <summary>It was dealt to the player after the story.</summary>
    public bool IsInfinite { get; init; }

    /// <inheritdoc cref="TryOutMode"/>
    public bool IsTryOut { get; init; }

    /// <summary>The boosts that he took along, by their ids.</summary>
    public int[] Boosts { get; init; } = [];

    /// <summary>What he had improved when he started it: levels by the ids of stations.</summary>
    public Dictionary<int, int> StationLevels { get; init; } = [];

    /// <summary>How often he has paid to go on.</summary>
    public int Continues { get; set; }

    /// <summary>The newest of them, until the game is known to have heard of it.</summary>
    public PaidContinue? LastContinue { get; set; }

    /// <summary>The session in which it was paid.</summary>
    public string SettledIn { get; set; } = "";

    /// <summary>What was paid.</summary>
    public ItemQuantity[] Rewards { get; set; } = [];

    /// <summary>What was used up and bought in it, apart from continues.</summary>
    public ItemQuantity[] Costs { get; set; } = [];

    /// <exception cref="RefusedException">There is none of that id.</exception>
    public static LevelPlay Find(Turn turn, string id) =>
        turn.State<LevelState>().Plays.Find(play => play.Id == id)
        ?? throw new RefusedException("nobody knows this shift");
}
