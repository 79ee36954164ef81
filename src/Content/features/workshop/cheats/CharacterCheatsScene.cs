/*
 * Builds a page with a list of guests, where the view component copies one row template per entry.
 * CheatList supplies the scrolling content and the inactive row, and the row gets a slot component
 * with a name and a field for hearts. The view's close handler runs when the scene closes.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class CharacterCheatsScene() : ToolScene("CharacterCheats", "Guests and their hearts")
{
    /// <summary>
    /// In canvas units, like the list width of 500; CheatList converts both to pane units.
    /// </summary>
    private const float RowHeight = 70;

    public override bool IsTest => false;

    public override void Add(ToolPage page, ContentBuild build)
    {
        var view = page.ToolScreen.SceneObject.AddComponent<CharacterCheatsView>();
        page.ToolScreen.Closing.Calls(view, static v => v.OnCloseButtonPressed);
        page.Button("Apply (idle)").Clicked.Calls(view, static v => v.OnApplyButtonPressed);
        view.m_UnlockAllCharacterSkinsToggle = page.Toggle("Unlock all skins (idle)", 360);
        view.m_UnlockAllCharacterSkinsToggle.Changed.Calls(view, static v => v.OnUnlockAllCharacterSkinsToggle);
        view.m_RefreshingText = page.Text("Refreshing…");
        page.NewLine();
        var list = CheatList.Add(page, "Guests", 500, 640, RowHeight, new Vector2(0.5f));
        (view.m_Content, view.m_CheatSlotPrefab) = (list.Content, list.Row.Object);

        var slot = list.Row.Object.AddComponent<CharacterCheatSlotView>();
        // Read back from the row because these are pane units. The controls are 56 high, so middle
        // - 28 centres them, and a gap of 10 separates name and field.
        var (width, middle) = (list.Row.Size.X, list.Row.Size.Y / 2);
        slot.characterNameText = list.Row.Label("", TextStyle.Body.Left, new Rect(10, middle - 28, width - 190, 56));
        slot.heartsInputText = list.Row.Input(
            "Hearts", new Rect(width - 170, middle - 28, 160, 56), InputContent.Integer);
    }
}
