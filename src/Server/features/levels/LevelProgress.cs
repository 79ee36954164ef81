namespace Marrowick.Server;

/// <summary>What the player has reached in an open level.</summary>
internal sealed class LevelProgress
{
    public LevelPath Level { get; init; } = new(0, 0, 0);

    /// <summary>The numbers of those that he has won.</summary>
    public int[] Stars { get; set; } = [];

    public int Attempts { get; set; }

    /// <summary>-1 before the first shift that was played to its end.</summary>
    public int HighScore { get; set; } = -1;
}
