namespace Marrowick.Server;

/// <summary>A player's progress in an episode.</summary>
internal sealed class EpisodeRecord
{
    /// <summary>Id of the run.</summary>
    public int Id { get; init; }

    /// <summary>Balance of the episode's currency at the end. Until then it is in the inventory.</summary>
    public int Balance { get; set; }

    public bool HasPass { get; set; }

    public bool HasPremiumPass { get; set; }

    /// <summary>Increase of the energy limit until the end of the episode.</summary>
    public int EnergyBonus { get; set; }

    /// <summary>Number of claims by reward id, for the secret menu.</summary>
    public Dictionary<int, int> Claims { get; set; } = [];

    /// <summary>Ids of claimed rewards for which the player received the substitute.</summary>
    public HashSet<int> Substituted { get; set; } = [];

    /// <summary>Unix milliseconds; 0 for never.</summary>
    public long LastClaimAt { get; set; }

    public bool HasSeenPreview { get; set; }
}
