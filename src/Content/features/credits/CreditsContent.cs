using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Who has a part in the game. Few players look, so it does not ship.</summary>
internal sealed class CreditsContent() : FeatureContent("credits")
{
    /// <summary>For those who lead here: they can show how far it is.</summary>
    public AssetRequirementSet Requirements { get; private set; } = null!;

    public override void Add(ContentBuild build)
    {
        var name = ScenePaths.kCreditsMenu.bundle!;
        build.Served.Add(name);
        // For the song that plays after three taps on the logo.
        build.Served.Add(DinerRadio.CreditsBundle);
        Requirements = build.BuiltIn.Add("CreditsAssetRequirements", new AssetRequirementSet { assetSpecs = [name] });

        var (bundle, art) = (build.Bundle(name), build.Art(Name));
        bundle.Add("credits_atlas", art.Atlas);
        new CreditsScene(bundle, build.Kit, art).Add();
    }
}
