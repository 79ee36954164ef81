namespace Marrowick.Content;

/// <summary>Small windows that offer something or ask for permission.</summary>
internal sealed class PromptsContent() : FeatureContent("prompts")
{
    public override void Add(ContentBuild build) => new PromptScenes(build).Add();
}
