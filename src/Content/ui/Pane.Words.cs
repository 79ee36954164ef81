using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal partial class Pane
{
    /// <summary>Shows the text of this id in the player's language, on a label or on the label of a button.</summary>
    public static void Localize(Component labelOrButton, string id)
    {
        var label = labelOrButton.SceneObject.FindBelow<Label>(withInactive: true)!.SceneObject;
        label.AddComponent<StringSetter>().m_SetCommands = [new() { gameObject = label, stringLocId = id }];
    }

    /// <summary>Says in one line what the pane is for, while the mouse rests on it.</summary>
    /// <returns>The same pane.</returns>
    public Pane HoverHint(string id)
    {
        Object.AddComponent<HoverHint>().m_LocId = id;
        return this;
    }

    /// <summary>Adds a hint for pictures that take no rays. Add it before them.</summary>
    public void HoverHint(string id, Rect place) =>
        Part("Hint", place).HoverHint(id).Object.AddComponent<TouchArea>();

    /// <summary>Names what the counter in this place counts, and says what that is for.</summary>
    public void CounterHint(AwardableItemType type, int refId, Rect place)
    {
        var hint = Part("Hint", place);
        hint.CounterHint(type, refId);
        hint.Object.AddComponent<TouchArea>();
    }

    /// <inheritdoc cref="CounterHint(AwardableItemType, int, Rect)"/>
    public void CounterHint(AwardableItemType type, int refId)
    {
        var hint = Object.AddComponent<CounterHint>();
        (hint.m_ItemType, hint.m_ItemRefId) = (type, refId);
    }

    /// <summary>Fills a text with links. See <see cref="OpenTMPTextHyperLinks"/> for its placeholders.</summary>
    /// <param name="links">Ids of the links' texts, and what they open.</param>
    public static void LocalizeLinks(
        Label label, string id, params (string Text, OpenTMPTextHyperLinks.LinkType Type)[] links)
    {
        const string colour = "#0F6261", pressed = "#D8453F";
        var opener = label.SceneObject.AddComponent<OpenTMPTextHyperLinks>();
        (opener.m_DoLinkSelectStates, opener.m_LabelStringKey) = (true, id);
        (opener.m_LinkStringKeys, opener.m_LinkTypes) =
            (Array.ConvertAll(links, link => link.Text), Array.ConvertAll(links, link => link.Type));
        opener.m_LinkIndexNormalColors = Array.ConvertAll(links, _ => colour);
        opener.m_LinkIndexSelectColors = Array.ConvertAll(links, _ => pressed);
    }

    /// <summary>Setting with icon, name and switch over the width of a panel, 74 high.</summary>
    /// <param name="side">Margin on both sides.</param>
    public UICheckbox SwitchLine(string icon, string id, float top, float side = 34)
    {
        var line = Tray(new Rect(side, top, Size.X - 2 * side, 74));
        line.Object.Name = id[(id.LastIndexOf(':') + 1)..];
        line.Picture(icon, 42, 39, 1.1f);
        Localize(line.Label(id, TextStyle.Headline.Left, new Rect(84, 0, line.Size.X - 222, 78)), id);
        return line.Switch(line.Size.X - 122, 14);
    }
}
