namespace Marrowick.Engine.Tests;

/// <summary>
/// Writes its hooks into the row of the running test, as "name.Hook", and can act inside them.
/// <see cref="EngineTest.AssertRow"/> compares the row.
/// </summary>
public class Recorder : Component
{
    [ThreadStatic] private static List<string>? s_Row;

    private readonly Dictionary<string, Action> m_Acts = [];

    public static List<string> Row => s_Row ??= [];

    /// <summary>A draft that carries a recorder.</summary>
    public static Recorder Draft(string name, SceneObject? parent = null) => Draft<Recorder>(name, parent);

    public static T Draft<T>(string name, SceneObject? parent = null) where T : Recorder, new() =>
        SceneObject.Draft(name, parent).AddComponent<T>();

    /// <summary>A scene of one recorder that bears the scene's name.</summary>
    public static TestScene Scene(string name) => new(name, () => [Draft(name).SceneObject]);

    public Recorder In(string hook, Action act)
    {
        m_Acts[hook] = act;
        return this;
    }

    protected internal override void Created() => Note(nameof(Created));

    protected internal override void Enabled() => Note(nameof(Enabled));

    protected internal override void Started() => Note(nameof(Started));

    protected internal override void Disabled() => Note(nameof(Disabled));

    protected internal override void Destroyed() => Note(nameof(Destroyed));

    protected internal override void FocusLost() => Note(nameof(FocusLost));

    protected internal override void FocusRegained() => Note(nameof(FocusRegained));

    protected internal override void Paused() => Note(nameof(Paused));

    protected internal override void Resumed() => Note(nameof(Resumed));

    protected internal override void Quitting() => Note(nameof(Quitting));

    protected void Note(string hook)
    {
        Row.Add($"{SceneObject.Name}.{hook}");
        if (m_Acts.TryGetValue(hook, out var act))
            act();
    }
}
