/*
 * Names the bundle of the daily modal as a required asset set and passes that bundle, with the
 * feature's artwork, to BasketScene, which builds the scene; the check and the server reading deal
 * with the "dailyDrip" configuration.
 */
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Morning basket with a gift for each day of a week.</summary>
internal sealed class DripContent() : FeatureContent("drip")
{
    public override void Add(ContentBuild build)
    {
        var name = ScenePaths.kDailyDripModal.bundle!;
        build.AssetSets.Add(AssetRequirementNames.kDailyDrip, name);
        new BasketScene(build, build.Bundle(name), build.Art(Name)).Add();
    }

    public override void Check(ConfigurationCheck check) => check.ItemsWithoutTable("dailyDrip");

    public override void ReadAsServer(DictParser tables) => tables
        .GetChildDictParser("server", typeof(Configuration))
        .GetChildDictParser("dailyDrip", typeof(Configuration)).GetString("after");
}
