/*
 * Writes the life cycle callbacks of a component into one row that is shared by all recorders of a
 * thread, so that tests can check the order across objects and scenes. Each hook goes through
 * Note, which adds the line and then runs the action that In has stored for that hook, if there is
 * one.
 */
namespace Marrowick.Engine.Tests;

/// <summary>
/// Records its callbacks as "name.Hook", and can act inside them. <see cref="EngineTest.AssertRow"/> compares the
/// record.
/// </summary>
public class Recorder : Component
{
    /// <summary>
    /// Each thread has its own row. An initialiser would run for one thread only, so Row creates
    /// the list on first use.
    /// </summary>
    [ThreadStatic] private static List<string>? s_Row;

    private readonly Dictionary<string, Action> m_Acts = [];

    public static List<string> Row => s_Row ??= [];

    /// <summary>Creates a draft with a recorder.</summary>
    public static Recorder Draft(string name, SceneObject? parent = null) => Draft<Recorder>(name, parent);

    public static T Draft<T>(string name, SceneObject? parent = null) where T : Recorder, new() =>
        SceneObject.Draft(name, parent).AddComponent<T>();

    /// <summary>Creates a scene with one recorder of the same name.</summary>
    public static TestScene Scene(string name) => new(name, () => [Draft(name).SceneObject]);

    /// <summary>
    /// Keeps one action for each hook, and a second one replaces the first. The name must match the
    /// method exactly, since an action under an unknown name is just not called.
    /// </summary>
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

    /// <summary>
    /// The line comes before the action, so whatever the action causes is recorded after its cause.
    /// Derived recorders may pass any text, not only names of hooks.
    /// </summary>
    protected void Note(string hook)
    {
        Row.Add($"{SceneObject.Name}.{hook}");
        if (m_Acts.TryGetValue(hook, out var act))
            act();
    }
}
