namespace Marrowick.Server;

/// <summary>Progress in a level.</summary>
/// <param name="Stars">Numbers of the stars won.</param>
/// <param name="BaseScore">Best score without bonuses; −1 before the first completed shift.</param>
internal sealed record LevelStanding(int[] Stars, int Attempts, int BaseScore, int Score)
{
    public static LevelStanding None { get; } = new([], 0, -1, -1);
}
