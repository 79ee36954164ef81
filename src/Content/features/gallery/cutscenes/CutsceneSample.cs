using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Short cutscene that tests one group of nodes. The build finds all subclasses. Each scene gets the inputs "stage",
/// the screen that plays it, and "call", the events that it may raise.
/// </summary>
/// <param name="name">Name of the scene and of its button.</param>
internal abstract class CutsceneSample(string name)
{
    public string Name => name;

    public abstract void Write(GraphStep start, SampleThings things);

    public static IEnumerable<CutsceneSample> MakeAll() =>
        from type in typeof(CutsceneSample).Assembly.GetTypes()
        where type.IsSubclassOf(typeof(CutsceneSample)) && !type.IsAbstract
        orderby type.Name
        select (CutsceneSample)Activator.CreateInstance(type)!;

    /// <summary>Spawns a template at the centre of the town camera's initial view.</summary>
    protected static SpawnNode Spawn(Engine.SceneObject template, string name, float x = 0) => new()
    {
        prefab = Param.Of(template), bindingName = name, overridePosition = true, worldPositionParam = Param.Of(x, 0),
    };
}
