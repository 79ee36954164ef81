namespace Marrowick.Server;

/// <summary>
/// Random numbers for prizes. The generator's state is saved with the player, so restarting the game does not change
/// the result.
/// </summary>
internal static class Chance
{
    /// <summary>Returns a number from 0 up to, not including, 1.</summary>
    public static double Next(Turn turn)
    {
        var state = turn.State<ChanceState>();
        if (state.Position == 0)
            state.Position = (ulong)turn.NewId().Aggregate(7L, (sum, letter) => sum * 31 + letter);
        state.Position += 0x9E3779B97F4A7C15;
        var mixed = state.Position;
        mixed = (mixed ^ mixed >> 30) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EB;
        return ((mixed ^ mixed >> 31) >> 11) / (double)(1UL << 53);
    }

    /// <summary>Picks an entry at random, with a probability proportional to its weight.</summary>
    public static T Pick<T>(Turn turn, IReadOnlyList<T> all, Func<T, double> weightOf)
    {
        var left = Next(turn) * all.Sum(weightOf);
        return all.FirstOrDefault(entry => (left -= weightOf(entry)) < 0) ?? all[^1];
    }
}
