using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>The scenes that are played in town.</remarks>
internal sealed partial class StoryContent
{
    /// <summary>It is opened when the first scene is asked for: the town comes up without it.</summary>
    public const string Bundle = "bundle_story";

    private readonly List<GraphDraft> m_Drafts = [];
    private ContentBuild m_Build = null!;

    public StoryPatterns Patterns { get; private set; } = null!;

    /// <summary>For a component that plays it.</summary>
    public static MapCutsceneContainer Named(string scene, params List<RuntimeBinding> bindings) => new()
    {
        cutsceneBundleName = Bundle, cutsceneAssetName = scene, runtimeBindings = bindings,
    };

    public override void Add(ContentBuild build)
    {
        m_Build = build;
        Patterns = new StoryPatterns(this, build);
        build.AtEnd(() =>
        {
            var check = new GraphCheck(build);
            m_Drafts.ForEach(check.Run);
        });
    }

    /// <summary>A new scene, put together node by node.</summary>
    public GraphDraft Graph(string name, string bundle = Bundle)
    {
        var draft = new GraphDraft(name, m_Build.Bundle(bundle));
        m_Drafts.Add(draft);
        return draft;
    }

    /// <summary>A new scene of the story, put together out of patterns.</summary>
    public StoryScene Scene(string name) => new(Patterns, Graph(name).Begin(holdsTown: true));
}
