namespace Marrowick.Server;

/// <summary>How a player stands with an episode, or stood at its end.</summary>
internal sealed class EpisodeRecord
{
    /// <summary>That of its run.</summary>
    public int Id { get; init; }

    /// <summary>What he had of its currency at the end. Until then it is in his inventory.</summary>
    public int Balance { get; set; }

    public bool HasPass { get; set; }

    public bool HasPremiumPass { get; set; }

    /// <summary>So much more energy comes back by itself until the end.</summary>
    public int EnergyBonus { get; set; }

    /// <summary>How often he has taken each reward of the secret menu, by the ids of those.</summary>
    public Dictionary<int, int> Claims { get; set; } = [];

    /// <summary>Unix milliseconds; 0 for never.</summary>
    public long LastClaimAt { get; set; }

    public bool HasSeenPreview { get; set; }
}
