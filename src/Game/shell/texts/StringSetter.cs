/*
 * Writes the text of each command to the labels on that command's object. The two flags choose
 * whether this happens at creation, at start, at both or at neither. Independently of them, it
 * happens again on each report of loaded texts, from creation until destruction, so also while the
 * component is disabled.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sets the localized texts of a screen's labels, and updates them when texts have been loaded.</summary>
public sealed class StringSetter : Component
{
    [Authored] internal List<StringSetterCmd> m_SetCommands = [];
    [Authored] internal bool m_SetOnAwake = true;
    [Authored] internal bool m_SetOnStart;

    public void ExecuteSetCommands()
    {
        foreach (var command in m_SetCommands)
        {
            // A command without an object is skipped, so that the rest still get their texts.
            if (command.gameObject != null)
                Write(command.gameObject, StringManager.Instance.GetString(command.stringLocId));
        }
    }

    protected override void Created()
    {
        StaticConfigHttpController.Instance.OnLocalizationRequestComplete += ExecuteSetCommands;
        if (m_SetOnAwake)
            ExecuteSetCommands();
    }

    protected override void Started()
    {
        if (m_SetOnStart)
            ExecuteSetCommands();
    }

    protected override void Destroyed()
    {
        if (StaticConfigHttpController.InstanceOrNull is { } config)
            config.OnLocalizationRequestComplete -= ExecuteSetCommands;
    }

    private static void Write(SceneObject target, string text)
    {
        foreach (var label in target.GetComponents<Label>())
            label.Text = text;
        foreach (var label in target.GetComponents<WorldLabel>())
            label.Text = text;
    }
}
