using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Piggy banks that the player breaks with a mallet.</summary>
internal sealed class PiggyBankContent() : FeatureContent("piggy-bank")
{
    public override void Add(ContentBuild build) =>
        new PigOpenScene(build, build.Bundle(ScenePaths.kPigOpenModal.bundle!), build.Art(Name)).Add();
}
