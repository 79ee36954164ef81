/*
 * Registers the window for cooks' clothes with the build, checks the tables behind it, and reads
 * them as a server would.
 */
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Window that sells special clothes for a cook, and their rules.</summary>
internal sealed class ChefSkinsContent() : FeatureContent("chef-skins")
{
    public override void Add(ContentBuild build)
    {
        // Must name the same bundle that ChefSkinScene adds its screen to, so both take it from
        // the same path.
        build.AssetSets.Add(AssetRequirementNames.kSuperHelperChefDLC, ScenePaths.kSuperHelperChefSkinPurchaseModal.bundle!);
        new ChefSkinScene(build).Add();
    }

    public override void Check(ConfigurationCheck check)
    {
        check.Items("superHelperChefSkin", "chefSkins");
        check.References("packages", "packageId");
        check.AboveZero("increaseInSpeed");
    }

    /// <summary>
    /// Nothing is returned and the tuples are dropped; what counts is that the fields can be read
    /// by these names and types.
    /// </summary>
    public override void ReadAsServer(DictParser tables) => tables
        .GetChildDictParser("server", typeof(Configuration))
        .GetParsedObjects("chefSkins", skin => (
            skin.GetInt("id"),
            skin.GetInt("characterId"), skin.GetInt("skinId"), skin.GetInt("venueId"), skin.GetInt("increaseInSpeed"),
            skin.GetString("after"), skin.GetInt("packageId"), skin.GetParsedObjects("assets", AssetInfo.Parse)));
}
