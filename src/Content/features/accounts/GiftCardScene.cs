/*
 * Builds the window that lists gift cards, and the template for one entry of the list. Add
 * connects the window to its modal component, gives it the scroll list, the text for an empty list
 * and the template, then puts the scene into its bundle. AddCell builds the template with two
 * layers, one for a card whose code has not been fetched and one that shows the code.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>List of the player's gift cards.</summary>
internal sealed class GiftCardScene(ContentBuild build)
{
    private const float Width = 760;
    private const float Side = 40;
    private const float Room = Width - 2 * Side;
    private const float Height = 210;

    public void Add()
    {
        var path = ScenePaths.kAmazonMomentsModal;
        var screen = Pane.Screen(path.name!, build.Kit);
        var modal = screen.Object.AddComponent<AmazonIncentivesRewardsCollectModal>();
        var panel = screen.OpenWindow(Width, 430);
        modal.m_Window = panel.Behaviour;
        Pane.Localize(panel.Title("Gift cards", width: 420), "AmazonMomentsModal:Title");
        panel.CloseButton().onTapped.Calls(modal, m => m.OnClosePressed);
        screen.BackKey().Calls(modal, m => m.OnClosePressed);
        modal.m_ScrollableContent = panel.ScrollList(new Rect(Side, 70, Room, 320), gap: 16).Object;
        var none = panel.Label("None", TextStyle.Body, new Rect(Side, 165, Room, 100));
        Pane.Localize(none, "AmazonMomentsModal:None");
        modal.m_NoOffersAvailable = none.SceneObject;
        modal.m_AmazonMomentsCellPrefab = AddCell(panel);
        build.Bundle(path.bundle!).AddScene(path.name!, screen.Object);
    }

    private static AmazonIncentivesDetailCell AddCell(Pane panel)
    {
        // The texts get what the button column and three margins leave: 680 - 220 - 72 = 388. They
        // end at 412, and the column runs from 436 to 656, 24 before the edge.
        const float button = 220, air = 24, words = Room - button - 3 * air;
        var tray = panel.Tray(new Rect(Side, 70, Room, Height));
        // The template lies on the panel at the place of the list, so it has to stay hidden there.
        tray.Object.IsActive = false;
        var cell = tray.Object.AddComponent<AmazonIncentivesDetailCell>();
        cell.m_Title = tray.Label("$5", TextStyle.Headline.Left, new Rect(air, 16, words, 44));
        cell.m_Description = tray.Label("…", TextStyle.Body.Left, new Rect(air, 62, words, 72));
        cell.m_Expiry = tray.Label("30 d", TextStyle.Number.Left, new Rect(air, 144, words, 44));

        // Both layers use the same column on the right. They go into separate fields so that the
        // cell can switch between them; neither is hidden here.
        var closed = tray.Layer("Closed");
        cell.m_NotRedeemedView = closed.Object;
        AddButton(closed, "GetCode", 70).onTapped.Calls(cell, c => c.OnRedeemPressed);
        var open = tray.Layer("Open");
        cell.m_RedeemedView = open.Object;
        cell.m_RedeemCodeTextField = open.Label("…", TextStyle.Small.Centred, new Rect(Room - button - air, 24, button, 70));
        AddButton(open, "Copy", 110).onTapped.Calls(cell, c => c.OnCopyPressed);
        return cell;

        ButtonAdv AddButton(Pane view, string name, float top)
        {
            var made = view.GreenButton(name, new Rect(Room - button - air, top, button, 66));
            // The name of the button is also the end of its text id, so renaming "Copy" needs a
            // text "AmazonMomentsModal:" with the new name.
            Pane.Localize(made, $"AmazonMomentsModal:{name}");
            return made;
        }
    }
}
