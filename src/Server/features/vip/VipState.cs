namespace Marrowick.Server;

/// <summary>How far the player has come at Mabel's table.</summary>
[Saved("vip")]
internal sealed class VipState
{
    /// <summary>That the rest belongs to.</summary>
    public Run Run { get; set; }

    /// <summary>How many levels he has won in a row.</summary>
    public int Current { get; set; }

    /// <summary>The same before the last shift.</summary>
    public int Previous { get; set; }

    /// <summary>Levels that he has ever won in this run, by their places.</summary>
    public List<int> Won { get; set; } = [];

    /// <summary>Those whose reward he has had.</summary>
    public List<int> Claimed { get; set; } = [];

    /// <summary>The last run in which he has won them all.</summary>
    public Run LastCompleted { get; set; }

    /// <summary>In how many runs in a row he has, up to that one.</summary>
    public int CompletedInARow { get; set; }
}
