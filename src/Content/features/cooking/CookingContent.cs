/*
 * Puts the van event together: Add fills one bundle with the atlas and another with the scenes and
 * windows, then lists in asset sets which bundles are needed together. Check tests configuration
 * rows that concern the van, and ReadAsServer walks through the table entries meant for the
 * server.
 */
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Event of the fish van: its screens between shifts, and its windows in town.</summary>
internal sealed class CookingContent() : FeatureContent("cooking")
{
    private const int Van = 10;

    public override void Add(ContentBuild build)
    {
        // The atlas goes into the bundle named by the item slot, apart from the scenes, so both
        // asset sets below have to list the two bundles.
        build.Bundle(CookingStoreItemSlot.Bundle).Add("cooking_atlas", build.Art(Name).Atlas);
        var bundle = build.Bundle(ScenePaths.kCookingStore.bundle!);
        new KitchenIntroScene(build, bundle).Add();
        new KitchenStoreScene(build, bundle).Add();
        new KitchenStoreWindows(build, bundle).Add();
        new CookEventWindows(build, bundle).Add();
        build.AssetSets.Add(
            AssetRequirementNames.kCookingEventDLC, bundle.Name, CookingStoreItemSlot.Bundle, "bundle_icons", "bundle_level_icons");
        build.AssetSets.Add("CookingVenueStoreAssetRequirements", bundle.Name, CookingStoreItemSlot.Bundle);
    }

    public override void Check(ConfigurationCheck check)
    {
        check.ItemsWithoutTable("cookingPlay");
        // The cast to int? lets a boost without a venueId count as no match instead of failing.
        // Each match needs a short text, whose id is the description id plus kShort.
        foreach (var boost in check.RowsOf("boosts").Where(static boost => (int?)boost!["venueId"] == Van))
            check.NeedsText(boost!, (string)boost!["locIdDescription"]! + BoostPackageSlot.kShort);
    }

    public override void ReadAsServer(DictParser tables)
    {
        var server = tables.GetChildDictParser("server", typeof(Configuration));
        var boxes = server.GetChildDictParser("boxes", typeof(Configuration));
        foreach (var kind in new[] { "supply", "station" })
        {
            // The values read are dropped here; what matters is that each key is asked for by name
            // and type.
            var price = boxes.GetChildDictParser(kind, typeof(Configuration));
            price.GetInt("first");
            price.GetInt("more");
        }
        var goals = server.GetChildDictParser("kitchenGoals", typeof(Configuration));
        goals.GetIntArray("rewardIds");
        goals.GetInt("setRewardId");
        goals.GetInt("specialsServed");
        var targets = goals.GetChildDictParser("targets", typeof(Configuration));
        // Goes through the enum, so a new goal type is covered without a change here; a target is
        // optional and defaults to 0.
        foreach (var type in Enum.GetValues<DailyGoalType>())
            targets.GetOptInt(EnumNames.Lower(type), 0);
    }
}
