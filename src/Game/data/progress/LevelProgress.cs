namespace Marrowick.Game;

/// <summary>Player's result in a level. A level without this record is locked.</summary>
public sealed class LevelProgress(int id, int[]? winConditionsMet, int numAttempts) : ObjectWithIntId(id)
{
    public static readonly Func<DictParser, LevelProgress> Parse = parser => new(
        parser.GetInt("id"), parser.GetIntArray("winConditionsMet"), parser.GetOptInt("attempts", 0));

    /// <summary>Win ids of the stars won.</summary>
    public readonly int[] winConditionsMet = winConditionsMet ?? [];
    public readonly int numAttempts = numAttempts;

    public bool WasAttempted() => numAttempts > 0;

    public bool WasPassed() => WasAttempted() && winConditionsMet.Length > 0;

    public override string ToString() =>
        $"LevelProgress(id: {id}, winConditionsMet: {string.Join(", ", winConditionsMet)}, numAttempts: {numAttempts})";
}
