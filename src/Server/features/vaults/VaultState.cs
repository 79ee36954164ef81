namespace Marrowick.Server;

[Saved("vault")]
internal sealed class VaultState
{
    /// <summary>That the rest belongs to.</summary>
    public Run Run { get; set; }

    /// <summary>Before that nothing comes into it.</summary>
    public bool IsStarted { get; set; }

    /// <summary>Each can be bought once.</summary>
    public bool IsBought { get; set; }

    public int Pearls { get; set; }

    /// <summary>How often each hook has put something into it.</summary>
    public Dictionary<string, int> Awarded { get; set; } = [];

    /// <summary>What the last shift has put into it, by hooks; null once the game has heard of it.</summary>
    public Dictionary<string, int>? News { get; set; }
}
