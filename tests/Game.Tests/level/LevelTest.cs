using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game.Tests;

/// <summary>
/// Base class of tests in an empty venue, with the first level of a tiny town selected. Each step runs the systems that
/// the test names, as a level does. Play.Tests plays whole shifts in the real diner.
/// </summary>
public abstract class LevelTest : GameTest
{
    private readonly EntitasController m_Runner = new();

    protected LevelTest()
    {
        TestContent.Open(AssetInBundle.kInGameBundle);
        ExpectErrors("MISSING CONFIG");
        Town.Build("1.1.1", Tables);
        Town.Play("1.1.1:0");
        var selection = LevelSelectionController.Instance;
        selection.SelectVenueById(1);
        selection.SelectChapterById(1);
        selection.SelectLevelById(1);
        SceneObject.Create("Systems").AddComponent<Ticker>().Runner = m_Runner;
    }

    protected static Contexts Contexts => Contexts.sharedInstance;

    protected static GameContext Game => Contexts.game;

    /// <summary>Further tables of the configuration, such as <c>'supplies':[…]</c>.</summary>
    protected virtual string Tables => "'costs':[]";

    /// <summary>Runs these systems in each further step, in this order, with the duration of one frame.</summary>
    protected void Run(params ISystem[] systems)
    {
        var feature = new Feature();
        foreach (var system in systems)
            feature.Add(system);
        m_Runner.Systems = feature;
        Contexts.input.ReplaceDeltaTime((float)Clock.FrameLength);
        m_Runner.Initialize("Test");
    }

    protected void Wait(float seconds) => Step((int)MathF.Ceiling(seconds * Clock.FrameRate));

    /// <summary>Ends the level as when the player leaves the venue.</summary>
    protected void EndLevel() => m_Runner.TearDown();

    /// <summary>Creates an entity with an object in the scene.</summary>
    protected static GameEntity Place(string name, GameEntity? parent = null, params GameEntityTag[] tags)
    {
        var entity = GameEntityLink.LinkEntity(SceneObject.Create(name));
        if (parent is not null)
            EntityGameObjectUtils.AddChild(parent, entity, Game);
        if (tags.Length > 0)
            entity.AddGameEntityTags(tags);
        return entity;
    }

    /// <summary>Adds a template where the systems look for it; empty unless it is furnished.</summary>
    protected static PrefabPool Template(AssetPath path, Action<SceneObject>? furnish = null)
    {
        var draft = SceneObject.Draft(path.name!);
        furnish?.Invoke(draft);
        return AssetPooler.Instance.Prefabs.SetCapacity(path, 0, 32, draft, minLater: 0);
    }

    protected static PrefabPool Template(string name, Action<SceneObject>? furnish = null) =>
        Template(AssetInBundle.InGame(name), furnish);

    private sealed class Ticker : Component
    {
        public EntitasController? Runner { get; set; }

        protected override void Frame() => Runner?.Update();
    }
}
