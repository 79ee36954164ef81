namespace Marrowick.Content;

/// <summary>Overlays of tutorials, and the windows that introduce something new.</summary>
internal sealed class TutorialsContent() : FeatureContent("tutorials")
{
    public override void Add(ContentBuild build)
    {
        new TutorialBubble(build).Add();
        new TutorialLights(build).Add();
        new NewItemScene(build).Add();
    }
}
