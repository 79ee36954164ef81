namespace Marrowick.Server;

/// <summary>The player's progress at Mabel's table.</summary>
[Saved("vip")]
internal sealed class VipState
{
    /// <summary>Run that this progress belongs to.</summary>
    public Run Run { get; set; }

    /// <summary>Number of levels won in a row.</summary>
    public int Current { get; set; }

    /// <summary>Value of <see cref="Current"/> before the last shift.</summary>
    public int Previous { get; set; }

    /// <summary>Indexes of all levels that were won in this run.</summary>
    public List<int> Won { get; set; } = [];

    /// <summary>Indexes of levels whose reward was claimed.</summary>
    public List<int> Claimed { get; set; } = [];

    /// <summary>Last run in which the player has won all levels.</summary>
    public Run LastCompleted { get; set; }

    /// <summary>Number of consecutive completed runs, up to <see cref="LastCompleted"/>.</summary>
    public int CompletedInARow { get; set; }
}
