/*
 * Builds a tool screen on which buttons and the close signal call handlers of a
 * SocialTeamCheatsModal, added to the screen's own object. Add hands that view the two text
 * inputs, then the content and row object of a list, as the parent and prefab of its league slots.
 * The row gets its own slot component with references to its parts, so whatever is made from the
 * prefab has to find them there.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class SocialTeamCheatsScene() : ToolScene("SocialTeamCheatsModal", "The player's team and its leagues")
{
    private const float RowHeight = 80;

    public override bool IsTest => false;

    public override void Add(ToolPage page, ContentBuild build)
    {
        var view = page.ToolScreen.SceneObject.AddComponent<SocialTeamCheatsModal>();
        page.ToolScreen.Closing.Calls(view, static v => v.OnCloseButtonPressed);
        view.m_TeamIdTxt = page.Input("Team", 420);
        page.Button("Add to team").Clicked.Calls(view, static v => v.OnAddToTeamIdButtonPressed);
        page.Button("Remove from team", 320).Clicked.Calls(view, static v => v.OnRemoveFromTeamIdButtonPressed);
        page.NewLine();
        view.m_LeagueIdTxt = page.Input("League", 420);
        page.Button("Add to league").Clicked.Calls(view, static v => v.OnAddToLeagueIdButtonPressed);
        page.Button("Remove from league", 320).Clicked.Calls(view, static v => v.OnRemoveFromLeagueIdButtonPressed);
        page.Button("Refresh all").Clicked.Calls(view, static v => v.OnRefreshAllButtonPressed);

        page.Caption("Events, and the team's league in each");
        var list = CheatList.Add(page, "Leagues", 900, 540, RowHeight, new Vector2(0, 1));
        (view.m_LeagueScrollerContentRect, view.m_LeagueSlotPrefab) = (list.Content, list.Row.Object);
        var slot = list.Row.Object.AddComponent<SocialTeamCheatsModal_LeagueSlot>();
        slot.m_RootRect = list.Row.Transform;
        slot.m_SlotBgImage = list.Row.Fill("sheet");
        // With a row of RowHeight, the middle is 40, so the 56 high inputs span 12 to 68.
        var middle = list.Row.Size.Y / 2;
        slot.m_EventIdTxt = list.Row.Input("Event", new Rect(20, middle - 28, 300, 56));
        slot.m_LeagueIdTxt = list.Row.Input("League of the team", new Rect(340, middle - 28, 420, 56));
        // Both are inputs by type but serve for display here, so typing is turned off.
        slot.m_EventIdTxt.IsReadOnly = slot.m_LeagueIdTxt.IsReadOnly = true;
    }
}
