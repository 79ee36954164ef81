namespace Marrowick.Server;

/// <summary>A shift from its start to its report.</summary>
internal sealed class LevelPlay
{
    public enum Stage
    {
        Open,

        /// <summary>Abandoned because another one was started. A late report still counts.</summary>
        Left,

        Settled,
    }

    public string Id { get; init; } = "";

    public LevelPath Level { get; init; } = new(0, 0, 0);

    /// <summary>Unix milliseconds.</summary>
    public long StartedAt { get; init; }

    public Stage State { get; set; }

    /// <summary>Parties in order of arrival. Cleared once the shift is settled.</summary>
    public Party[] Parties { get; set; } = [];

    /// <summary>Costs of the start besides energy, such as boosts.</summary>
    public ItemQuantity[] StartCosts { get; init; } = [];

    /// <summary>Id of the call that started it.</summary>
    public string StartedBy { get; init; } = "";

    /// <summary>
    /// See <see cref="Turn.RunId"/>. The system clock may have been set back between two runs of the server.
    /// </summary>
    public string StartedIn { get; init; } = "";

    /// <summary>Balance of the shift's kind of energy before the start.</summary>
    public EnergyBalance? EnergyBefore { get; init; }

    /// <summary>Run of the event that it belongs to, even if that has ended; 0 for none.</summary>
    public int EventId { get; init; }

    /// <summary>Whether it belongs to quick play.</summary>
    public bool IsInfinite { get; init; }

    /// <inheritdoc cref="TryOutMode"/>
    public bool IsTryOut { get; init; }

    /// <summary>Ids of the active boosts.</summary>
    public int[] Boosts { get; init; } = [];

    /// <summary>Levels of stations at the start, by id.</summary>
    public Dictionary<int, int> StationLevels { get; init; } = [];

    /// <summary>Number of paid continuations.</summary>
    public int Continues { get; set; }

    /// <summary>Last continuation, until the game has confirmed it.</summary>
    public PaidContinue? LastContinue { get; set; }

    /// <summary>Id of the session in which it was settled.</summary>
    public string SettledIn { get; set; } = "";

    /// <summary>Items that were paid for the shift.</summary>
    public ItemQuantity[] Rewards { get; set; } = [];

    /// <summary>Boosts used and bought in the shift, without continuations.</summary>
    public ItemQuantity[] Costs { get; set; } = [];

    /// <exception cref="RefusedException">There is no shift with this id.</exception>
    public static LevelPlay Find(Turn turn, string id) =>
        turn.State<LevelState>().Plays.Find(play => play.Id == id)
        ?? throw new RefusedException("nobody knows this shift");
}
