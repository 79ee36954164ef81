namespace Marrowick.Content;

/// <summary>What tutorials draw over the game, and the windows that show something new.</summary>
internal sealed class TutorialsContent() : FeatureContent("tutorials")
{
    public override void Add(ContentBuild build)
    {
        new TutorialBubble(build).Add();
        new TutorialLights(build).Add();
        new NewItemScene(build).Add();
    }
}
