/*
 * Checks which bundles an asset requirement set asks for, when it counts as loaded, and which
 * sprite atlases are listed per venue. The first test follows one tree of sets from unanswered to
 * loaded, with the inherited Answer as the turning point between the two states. The other two
 * only read data: a choice by level, and fixed tables whose sizes and samples are pinned.
 */
namespace Marrowick.Game.Tests;

public sealed class AssetRequirementSetTests : BundleTest
{
    [Fact]
    public void A_set_has_its_bundles_and_those_of_all_below_it_once_and_tells_once_that_it_is_loaded()
    {
        var bread = new AssetRequirementSet { Name = "bread", assetSpecs = ["bundle_bread"] };
        var meal = new AssetRequirementSet { Name = "meal", assetSpecs = ["bundle_milk"] };
        meal.m_ChildRequirements = [bread, new() { Name = "more", assetSpecs = ["bundle_bread", "bundle_cups"] }];
        // This closes a cycle, meal to bread to meal, so walking the tree must stop at sets
        // already seen. The list starts with meal's own milk, then takes bread, then cups from
        // "more", whose second bundle_bread is dropped.
        bread.m_ChildRequirements = [meal];
        var news = new List<string>();
        AssetRequirementSet.OnSuccess += set => news.Add($"{set.Name} is here");
        AssetRequirementSet.OnAllLoaded += set => news.Add($"{set.Name} is loaded");

        Assert.Equal(["bundle_milk", "bundle_bread", "bundle_cups"], meal.GetBundleNameList());
        Assert.False(meal.IsLoaded());
        Assert.Equal(0, AssetRequirementSet.GetProgress([meal]));
        Answer();
        // The set counts as loaded although this test has asked for none of its bundles to be
        // opened.
        Assert.True(meal.IsLoaded());
        meal.RebuildTree();
        Assert.Equal(1, AssetRequirementSet.GetProgress([meal]));

        Assert.Equal(["meal is here", "meal is loaded"], news.Where(line => line.StartsWith("meal")));
    }

    [Theory]
    [InlineData("1-1-4", "")]
    [InlineData("1-1-5", "bundle_bread")]
    [InlineData("2-4-7", "bundle_milk")]
    [InlineData("9-1-1", "bundle_cups")]
    public void A_set_for_levels_needs_the_last_tier_that_the_player_has_reached(string level, string bundle)
    {
        // Minimums are inclusive and in rising order: 1-1-5 already gets bread, while 1-1-4 lies
        // below the first tier and yields nothing. 2-4-7 has passed 2-1-1 but not 3-1-1, so it
        // gets milk.
        var tiers = new LevelBundleRequirementSet
        {
            m_MinLevelSets =
            [
                Tier(new(1, 1, 5), "bundle_bread"), Tier(new(2, 1, 1), "bundle_milk"), Tier(new(3, 1, 1), "bundle_cups"),
            ],
        };
        var path = level.Split('-').Select(int.Parse).ToArray();

        Assert.Equal(bundle, string.Join(' ', tiers.GetRequiredBundles(new LevelPath(path[0], path[1], path[2])) ?? []));

        static LevelBundleRequirementSet.LevelSet Tier(LevelPath min, string bundle) =>
            new() { min = min, set = new AssetRequirementSet { assetSpecs = [bundle] } };
    }

    [Fact]
    public void Every_look_of_a_venue_is_known()
    {
        // The counts are compared in the order in which the table lists its keys, so moving an
        // entry fails here as well as adding or removing a look.
        Assert.Equal([35, 36, 26, 27, 1], AssetInBundle.kNIPEventSpriteAtlases.Values.Select(looks => looks.Length));
        Assert.Equal(
            [3, 2, 3, 4, 1, 1, 2], AssetInBundle.kEpisodeLevelVenueStoreSpriteAtlases.Values.Select(looks => looks.Length));
        Assert.Equal(
            new AssetPath("bundle_venue_4_nip2_june_2025_art", "store_4_nip2_june_2025_art_atlas"),
            AssetInBundle.kNIPEventVenueStoreSpriteAtlases[4][^1]);
        Assert.Equal("store_sprites_atlas_v3_nip2", AssetInBundle.kEpisodeLevelVenueStoreSpriteAtlases[3][1].name);
    }
}
