namespace Marrowick.Engine.Tests;

/// <summary>Scene from drafts that the test creates.</summary>
public sealed class TestScene(string name, Func<IReadOnlyList<SceneObject>>? build = null, Action? prepare = null)
    : SceneDefinition
{
    public override string Name => name;

    public override void Prepare() => prepare?.Invoke();

    public override IReadOnlyList<SceneObject> Build() => build?.Invoke() ?? [];
}
