/*
 * Addresses a level by its three ids, written like 3-1-12.
 */
namespace Marrowick.Server;

internal sealed record LevelPath(int VenueId, int ChapterId, int LevelId)
{
    public override string ToString() => $"{VenueId}-{ChapterId}-{LevelId}";
}
