namespace Marrowick.Server;

/// <summary>Progress in an unlocked level.</summary>
internal sealed class LevelProgress
{
    public LevelPath Level { get; init; } = new(0, 0, 0);

    /// <summary>Numbers of the stars won.</summary>
    public int[] Stars { get; set; } = [];

    public int Attempts { get; set; }

    /// <summary>-1 before the first completed shift.</summary>
    public int HighScore { get; set; } = -1;
}
