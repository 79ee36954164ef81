using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>The drawings of one venue.</summary>
/// <param name="Room">What it is painted with.</param>
/// <param name="Things">Furniture, stations and dishes.</param>
/// <param name="Store">Those of them that its store shows.</param>
internal sealed record VenueArt(Artwork Room, Artwork Things, Artwork Store)
{
    /// <summary>Drawings with this fact stand in the store too.</summary>
    private const string StoreFact = "store";

    public static VenueArt Load(VenueContent venue, string folder, DrawingCache cache, Artwork kit)
    {
        var shared = Artwork.Read(Path.Combine(folder, "stations"), []);
        var things = Artwork.Load(Path.Combine(folder, $"venue-{venue.Id}"), cache, shared);
        return new VenueArt(
            Artwork.Load(Path.Combine(folder, venue.Name), cache, kit.Lend(venue.Lent)), things,
            new Artwork([.. things.Drawings.Where(drawing => drawing.Facts.ContainsKey(StoreFact))], cache));
    }

    public void AddTo(ContentWriter content, int venueId)
    {
        content.Bundle(VenueSceneUtils.SceneOf(venueId)!.Value.bundle!).Add("room_atlas", Room.Atlas);
        foreach (var (path, artwork) in new[]
        {
            (AssetInBundle.kVenueSpriteAtlases[venueId], Things), (AssetInBundle.kVenueStoreSpriteAtlases[venueId], Store),
        })
            content.Bundle(path.bundle!).Add(path.name!, artwork.Atlas);
    }
}
