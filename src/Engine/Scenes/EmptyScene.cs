namespace Marrowick.Engine;

/// <summary>
/// A scene without objects that needs no bundle: shown between two large scenes, or filled by code. As one of the
/// <see cref="SceneList.Sources"/> it is found by its name.
/// </summary>
public sealed class EmptyScene(string name) : SceneDefinition, ISceneSource
{
    public override string Name => name;

    public override void Prepare() { }

    public override IReadOnlyList<SceneObject> Build() => [];

    public SceneDefinition? FindScene(string nameOrPath) => nameOrPath == name ? this : null;
}
