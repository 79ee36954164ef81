using Marrowick.Engine;
using Marrowick.Engine.Tests;

namespace Marrowick.Game.Tests;

/// <summary>Scenes by name, each with one object that has one component.</summary>
internal sealed class TestScenes : Dictionary<string, Type>, ISceneSource
{
    public SceneDefinition? FindScene(string nameOrPath) =>
        TryGetValue(nameOrPath, out var component) ? new TestScene(nameOrPath, () => [Carry(component)]) : null;

    private static SceneObject Carry(Type component)
    {
        var view = SceneObject.Draft("view");
        view.AddComponent(component);
        return view.Complete();
    }
}
