/*
 * Pairs a neighborhood id with its star total, which is 0 when absent.
 */
namespace Marrowick.Game;

public sealed class NeighborhoodProgress(int id, int totalStars) : ObjectWithIntId(id)
{
    public static readonly Func<DictParser, NeighborhoodProgress> Parse =
        parser => new(parser.GetInt("id"), parser.GetOptInt("totalStars", 0));

    public readonly int totalStars = totalStars;
}
