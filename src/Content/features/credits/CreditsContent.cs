using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Credits of the game. Few players open them, so their bundle does not ship.</summary>
internal sealed class CreditsContent() : FeatureContent("credits")
{
    /// <summary>Bundles of the credits, so that a screen that opens them can show the download progress.</summary>
    public AssetRequirementSet Requirements { get; private set; } = null!;

    public override void Add(ContentBuild build)
    {
        var name = ScenePaths.kCreditsMenu.bundle!;
        build.Served.Add(name);
        Requirements = build.BuiltIn.Add("CreditsAssetRequirements", new AssetRequirementSet { assetSpecs = [name] });

        var (bundle, art) = (build.Bundle(name), build.Art(Name));
        bundle.Add("credits_atlas", art.Atlas);
        new CreditsScene(bundle, build.Kit, art).Add();
    }
}
