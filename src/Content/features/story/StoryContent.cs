using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Cutscenes of the story, which are played in town.</summary>
internal sealed partial class StoryContent() : FeatureContent("story")
{
    /// <summary>Loaded with the first scene, so the town need not wait for it.</summary>
    public const string Bundle = "bundle_story";

    private readonly List<GraphDraft> m_Drafts = [];
    private readonly List<Action<StoryGround>> m_TownSteps = [];
    private readonly Dictionary<Sprite, SceneObject> m_Loot = [];
    private ContentBuild m_Build = null!;

    public StoryPatterns Patterns { get; private set; } = null!;

    /// <summary>Reference for a component that plays the scene.</summary>
    public static MapCutsceneContainer Named(string scene, params List<RuntimeBinding> bindings) => new()
    {
        cutsceneBundleName = Bundle, cutsceneAssetName = scene, runtimeBindings = bindings,
    };

    public override void Add(ContentBuild build)
    {
        m_Build = build;
        build.Bundle(Bundle).Add("story_atlas", build.Art(Name).Atlas);
        Patterns = new StoryPatterns(this, build);
        // The player chooses its look next.
        Scene("statue_intro").Talk("statue", "statue", "mabel", "nell").Stay();
        Scene("statue_outro").Say("statue", "mabel", "story:statue:done", "Proud");
        // Follows all side quests. The window after it says which one is done.
        StoryScene.CheerInTown(this, Graph(QuestIntroOutroController.Cheer).Begin(holdsTown: false));
        Scene("fireworks").Fireworks();
        AddQuestScenes();
        AddScenesOfLadder();
        build.AtEnd(Finish);
    }

    /// <summary>Starts a scene that is built node by node.</summary>
    public GraphDraft Graph(string name, string bundle = Bundle)
    {
        var draft = new GraphDraft(name, m_Build.Bundle(bundle));
        m_Drafts.Add(draft);
        return draft;
    }

    /// <summary>Starts a scene of the story that is built from patterns.</summary>
    public StoryScene Scene(string name) => new(this, Graph(name).Begin(holdsTown: true));

    /// <summary>Registers a step that needs positions of the town. It runs before the scenes are checked.</summary>
    public void WhenTownIsThere(Action<StoryGround> step) => m_TownSteps.Add(step);

    /// <summary>Template that shows the drawing in front of the town.</summary>
    public SceneObject MakeLoot(Sprite sprite)
    {
        if (m_Loot.TryGetValue(sprite, out var known))
            return known;
        var made = SceneObject.Draft($"loot_{sprite.Name}");
        var shown = made.AddComponent<SpriteRenderer>();
        (shown.Sprite, shown.SortingLayer) = (sprite, SortingLayer.Named("World Particles"));
        made.Transform.LocalScale = new Vector3(1.3f, 1.3f, 1);
        return m_Loot[sprite] = m_Build.Bundle(Bundle).Add(made.Name, made);
    }

    private void Finish()
    {
        var ground = new StoryGround(m_Build);
        m_TownSteps.ForEach(step => step(ground));
        var check = new GraphCheck(m_Build);
        m_Drafts.ForEach(check.Run);
    }
}
