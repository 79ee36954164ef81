/*
 * Builds the tile list from the server's tiles, an optional hero tile and an ad reward tile, and
 * passes collections on to CollectionUtils.
 */
namespace Marrowick.Game;

/// <summary>Catalogue of the store, in display order.</summary>
public sealed class GlobalStoreResponse : BaseSuccessResponse
{
    public GlobalStoreTile[] Tiles { get; set; } = [];

    /// <summary>Null when the response contains none.</summary>
    public CollectionStatus[]? Collections { get; set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        var tiles = parser.GetParsedObjects("tiles", GlobalStoreTile.Parse).ToList();
        if (parser.GetOptParsedObject("amazonMomentHero", AmazonIncentivesHero.Parse) is { } hero)
            tiles.Insert(0, hero);
        // Goes just before the "iapBank" tile. Without such a tile FindIndex gives -1, which Max
        // raises to 0, so the ad tile then comes first, even before a hero inserted above.
        if (ShouldInjectAdRewardTile())
            tiles.Insert(Math.Max(tiles.FindIndex(static tile => tile.name == "iapBank"), 0), new AdRewardStoreTile());
        Tiles = [.. tiles];
        if (!parser.HasField("collections"))
            return;
        Collections = parser.GetParsedObjects("collections", CollectionStatus.Parse);
        CollectionUtils.ExternCollectionsUpdated(Collections);
    }

    public void ClearCachedValues() => (Tiles, Collections) = ([], []);

    public bool HasExpiredElements(long serverTimeMS) =>
        Tiles.Any(tile => tile.HasExpiredStorePackages(serverTimeMS))
        || Collections?.Any(collection => collection.IsExpired(serverTimeMS)) == true;

    /// <summary>
    /// Needs a daily limit above 0 and a slot that can show an ad; a missing config fails the
    /// pattern too.
    /// </summary>
    private static bool ShouldInjectAdRewardTile() =>
        StaticConfigController.Instance.GetFirstAdRewardConfigOfType(AdRewardConfig.AdRewardType.globalStore)
            is { dailyLimit: > 0 }
        && AdRewardSlot.CanDisplayAd();
}
