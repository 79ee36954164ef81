/*
 * Totals the stars of one neighborhood's venues for PlayerRecord.Neighborhoods.
 */
namespace Marrowick.Server;

internal sealed record NeighborhoodProgress(int Id, int TotalStars)
{
    public static NeighborhoodProgress Sum(int id, IEnumerable<int> starsOfVenues) => new(id, starsOfVenues.Sum());
}
