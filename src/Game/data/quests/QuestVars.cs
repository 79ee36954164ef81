/*
 * Holds the parameters of a quest, where a missing letter becomes 0 or, for a, the empty string.
 */
namespace Marrowick.Game;

/// <summary>Values for the letters in names of <see cref="QuestType"/>.</summary>
public sealed class QuestVars(DictParser parser)
{
    public static readonly Func<DictParser, QuestVars> Parse = parser => new(parser);

    public readonly string a = parser.GetOptString("a", "");
    public readonly int x = parser.GetOptInt("x", 0);
    public readonly int y = parser.GetOptInt("y", 0);
    public readonly int z = parser.GetOptInt("z", 0);
    public readonly int n = parser.GetOptInt("n", 0);
    public readonly int[] i = parser.GetIntArray("i");

    /// <summary>
    /// Compares i by its elements, since == on arrays would compare references.
    /// </summary>
    public override bool Equals(object? obj) =>
        obj is QuestVars other && (a, x, y, z, n) == (other.a, other.x, other.y, other.z, other.n)
        && i.SequenceEqual(other.i);

    /// <summary>
    /// Takes only the length of i, so 1, 2 and 3, 4 collide and Equals decides.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(a, x, y, z, n, i.Length);
}
