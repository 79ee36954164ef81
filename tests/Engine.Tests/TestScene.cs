namespace Marrowick.Engine.Tests;

/// <summary>A scene out of drafts that the test makes.</summary>
public sealed class TestScene(string name, Func<IReadOnlyList<SceneObject>>? build = null, Action? prepare = null)
    : SceneDefinition
{
    public override string Name => name;

    /// <summary>A scene of one recorder that bears the scene's name.</summary>
    public static TestScene Recorded(string name) => new(name, () => [Recorder.Draft(name).SceneObject]);

    public override void Prepare() => prepare?.Invoke();

    public override IReadOnlyList<SceneObject> Build() => build?.Invoke() ?? [];
}
