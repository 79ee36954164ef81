/*
 * Connects the weekly delivery to the build: it registers the bundle as a required asset set,
 * builds the scene into it, and covers the configuration values of the feature.
 */
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Van that delivers the gifts of a week.</summary>
internal sealed class DeliveryContent() : FeatureContent("delivery")
{
    public override void Add(ContentBuild build)
    {
        var path = ScenePaths.kDailyLoginRewardsModal;
        build.AssetSets.Add("WeeklyDeliveryAssetRequirements", path.bundle!);
        new DeliveryScene(build, build.Bundle(path.bundle!), build.Art(Name)).Add();
    }

    /// <summary>
    /// Lists the settings whose values are checked as references into "costs".
    /// </summary>
    public override void Check(ConfigurationCheck check) => check.References(
        "costs", "dailyDeliveryCollectAllCostId1", "dailyDeliveryCollectAllCostId2", "dailyDeliveryCollectAllCostId3",
        "dailyDeliveryCollectAllCostId4", "dailyDeliveryCollectAllCostId5", "dailyDeliveryLateDeliveryCostId");

    /// <summary>
    /// The parsed gifts are not kept here.
    /// </summary>
    public override void ReadAsServer(DictParser tables) => tables
        .GetChildDictParser("server", typeof(Configuration))
        .GetChildDictParser("weeklyDelivery", typeof(Configuration))
        .GetParsedObjects("gifts", ItemQuantity.Parse);
}
