namespace Marrowick.Server;

[Saved("vault")]
internal sealed class VaultState
{
    /// <summary>Run that this state belongs to.</summary>
    public Run Run { get; set; }

    /// <summary>Whether the player has started it; it stays empty until then.</summary>
    public bool IsStarted { get; set; }

    /// <summary>Whether it was bought. Each can be bought once.</summary>
    public bool IsBought { get; set; }

    public int Pearls { get; set; }

    /// <summary>How often each hook has added pearls, by its id. A hook is a reason for more pearls, such as a new star.</summary>
    public Dictionary<string, int> Awarded { get; set; } = [];

    /// <summary>Pearls that the last shift added, by hook id; null after they were sent to the game.</summary>
    public Dictionary<string, int>? News { get; set; }
}
