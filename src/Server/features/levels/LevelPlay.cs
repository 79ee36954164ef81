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

    /// <summary>What a party pays for sitting down, at the best table.</summary>
    public int SeatPayout { get; init; }

    /// <summary>The id of the call that started it.</summary>
    public string StartedBy { get; init; } = "";

    /// <summary>See <see cref="Turn.RunId"/>. Between two runs the date may have been turned back.</summary>
    public string StartedIn { get; init; } = "";

    /// <summary>What the player had when he started it.</summary>
    public EnergyBalance? EnergyBefore { get; init; }

    /// <summary>The session in which it was paid.</summary>
    public string SettledIn { get; set; } = "";

    /// <summary>What was paid.</summary>
    public ItemQuantity[] Rewards { get; set; } = [];
}
