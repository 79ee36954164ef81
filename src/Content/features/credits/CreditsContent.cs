using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Who has a part in the game.</summary>
internal sealed class CreditsContent() : FeatureContent("credits")
{
    public override void Add(ContentBuild build)
    {
        var (bundle, art) = (build.Bundle(ScenePaths.kCreditsMenu.bundle!), build.Art(Name));
        bundle.Add("credits_atlas", art.Atlas);
        new CreditsScene(bundle, build.Kit, art).Add();
    }
}
