/*
 * Packs the collection drawings into the bundles for reward icons and common interface, has
 * PinataScene add its scene, and reads the configuration of the collections for the checks and as
 * the server does.
 */
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Collections whose parts the player wins, and the piñata that contains them.</summary>
internal sealed class CollectionsContent() : FeatureContent("collections")
{
    public override void Add(ContentBuild build)
    {
        build.Bundle("bundle_icons_reward").Add("collections_icons_atlas", build.Art("collections/icons").Atlas);
        build.Bundle("bundle_common_ui").Add("common_ui_atlas", build.Art("collections/common").Atlas);
        new PinataScene(build, build.Art(Name)).Add();
    }

    public override void Check(ConfigurationCheck check) => check.Items("collectionRoll", "collections");

    /// <summary>
    /// A collection without a tag yields an empty one; the parsed result is not kept.
    /// </summary>
    public override void ReadAsServer(DictParser tables) => tables.GetParsedObjects(
        "collections",
        collection => collection.GetChildDictParser("server", typeof(Configuration)).GetOptString("tag", ""));
}
