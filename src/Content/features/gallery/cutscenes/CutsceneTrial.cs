using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// A short scene with one group of nodes. The build finds all classes of this kind by itself. Each scene is told the
/// "stage", which is the screen that plays it, and what it may "call".
/// </summary>
/// <param name="name">Of the scene, and of its button.</param>
internal abstract class CutsceneTrial(string name)
{
    public string Name => name;

    public abstract void Write(GraphStep start, TrialThings things);

    public static IEnumerable<CutsceneTrial> MakeAll() =>
        from type in typeof(CutsceneTrial).Assembly.GetTypes()
        where type.IsSubclassOf(typeof(CutsceneTrial)) && !type.IsAbstract
        orderby type.Name
        select (CutsceneTrial)Activator.CreateInstance(type)!;

    /// <summary>Puts a template into the middle of what the camera of the town sees at first.</summary>
    protected static SpawnNode Spawn(Engine.SceneObject template, string name, float x = 0) => new()
    {
        prefab = Param.Of(template), bindingName = name, overridePosition = true, worldPositionParam = Param.Of(x, 0),
    };
}
