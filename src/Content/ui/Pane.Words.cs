using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal partial class Pane
{
    /// <summary>In the game the label, or that of a button, shows this text in the player's language.</summary>
    public static void Localize(Component labelOrButton, string id)
    {
        var label = labelOrButton.SceneObject.FindBelow<Label>(withInactive: true)!.SceneObject;
        label.AddComponent<StringSetter>().m_SetCommands = [new() { gameObject = label, stringLocId = id }];
    }

    /// <summary>A setting across a panel, 74 high: its icon, its name and its switch.</summary>
    /// <param name="side">Free on both sides.</param>
    public UICheckbox SwitchLine(string icon, string id, float top, float side = 34)
    {
        var line = Tray(new Rect(side, top, Size.X - 2 * side, 74));
        line.Object.Name = id[(id.LastIndexOf(':') + 1)..];
        line.Picture(icon, 42, 39, 1.1f);
        Localize(line.Label(id, TextStyle.Headline.Left, new Rect(84, 0, line.Size.X - 222, 78)), id);
        return line.Switch(line.Size.X - 122, 14);
    }
}
