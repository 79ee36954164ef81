namespace Marrowick.Server;

/// <summary>What a player has reached in a level.</summary>
/// <param name="Stars">The numbers of those that he has won.</param>
/// <param name="BaseScore">The best without bonuses; −1 before the first shift that was played to its end.</param>
internal sealed record LevelStanding(int[] Stars, int Attempts, int BaseScore, int Score)
{
    public static LevelStanding None { get; } = new([], 0, -1, -1);
}
