namespace Marrowick.Engine;

/// <summary>
/// A scene without objects, which no bundle has to hold: between two large ones, or to put things into. Among the
/// <see cref="SceneList.Sources"/> it is found by its name.
/// </summary>
public sealed class EmptyScene(string name) : SceneDefinition, ISceneSource
{
    public override string Name => name;

    public override void Prepare() { }

    public override IReadOnlyList<SceneObject> Build() => [];

    public SceneDefinition? FindScene(string nameOrPath) => nameOrPath == name ? this : null;
}
