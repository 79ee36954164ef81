/*
 * Puts the atlases of chests and boxes into their bundles, then builds the two chest windows and
 * the built-in prefab with a chest's details.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Chests, their contents, and how they are opened.</summary>
internal sealed class ChestsContent() : FeatureContent("chests")
{
    /// <summary>Details of a chest in a shop screen.</summary>
    public SceneObject Info { get; private set; } = null!;

    public override void Add(ContentBuild build)
    {
        var art = build.Art(Name);
        build.Bundle("bundle_store_global_mystery_box").Add("chests_atlas", art.Atlas);
        build.Bundle("bundle_icons_boxes").Add("boxes_atlas", build.Art("chests/boxes").Atlas);
        new MysteryBoxScene(build.Bundle(ScenePaths.kMysteryBoxModal.bundle!), build.Kit, art).Add();
        new GachaOddsScene(build.Bundle(ScenePaths.kGachaOddsModal.bundle!), build.Kit).Add();
        // Info is null until this step in spite of its type, so whatever shows the details must be
        // built after this Add has run.
        Info = build.BuiltIn.Add("Prefabs/GachaInfo", new GachaInfoTemplate(build.BuiltIn, build.Kit).Make());
    }
}
