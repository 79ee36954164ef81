/*
 * Builds the window that sells clothes for a cook: a stage with the figure on the left, two facts,
 * a help button and a priced button on the right. Add makes the modal component first and stores
 * every label, figure and price display in its fields as it goes, so that the game can fill them
 * in. The finished screen goes into the bundle and under the name that ScenePaths gives.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>The cook on a small stage, with a description of what the clothes do.</summary>
internal sealed class ChefSkinScene(ContentBuild build)
{
    private const float Width = 860, Height = 620;

    public void Add()
    {
        var path = ScenePaths.kSuperHelperChefSkinPurchaseModal;
        var screen = Pane.Screen(path.name!, build.Kit);
        var modal = screen.Object.AddComponent<SuperHelperChefSkinPurchaseModal>();
        var all = screen.Layer("All");
        all.Dim(0.5f);
        var panel = all.Middle("Panel", Width, Height).Panel(new Rect(0, 0, Width, Height));
        modal.m_Title = panel.Title("Otis in gala dress", Tone.Grape, 480);
        panel.CloseButton().onTapped.Calls(modal, m => m.OnCloseButtonPressed);

        var stage = panel.Card(new Rect(36, 64, 330, 520));
        stage.Light(new Rect(50, 410, 230, 70));
        modal.m_SkeletonGraphic = stage.Point("Figure", 165, 446, 1.48f).Object;
        modal.m_SkinDesc = stage.Label("", TextStyle.Caption.Centred, new Rect(14, 462, 302, 44));

        modal.m_Desc = panel.Label("", TextStyle.Body, new Rect(396, 74, 428, 130));
        modal.m_LeftSideSubTitle = AddFact(panel, "icon-shoe", 222);
        modal.m_RightSideSubTitle = AddFact(panel, "icon-check", 312);
        panel.RoundButton(Tone.Teal, "icon-book", 440, 524, 34).onTapped.Calls(modal, m => m.OnInfoButtonPressed);
        var buy = panel.HoneyButton("60", new Rect(500, 478, 310, 90));
        buy.SceneObject.Name = "Buy";
        buy.onTapped.Calls(modal, m => m.OnPurchaseButtonPressed);
        modal.m_PackagePriceDisplay = buy.SceneObject.AddComponent<PriceDisplay>();
        // HoneyButton has already made a label with the text 60, so it is looked up below the
        // button instead of being added again.
        modal.m_PackagePriceDisplay.m_PriceLabel = buy.SceneObject.FindBelow<Label>(withInactive: true)!;
        build.Bundle(path.bundle!).AddScene(path.name!, screen.Object);
    }

    /// <summary>
    /// Returns the empty label, which the modal keeps. The tops 222 and 312 leave 14 units between
    /// two trays of height 76.
    /// </summary>
    private static Label AddFact(Pane panel, string icon, float top)
    {
        var line = panel.Tray(new Rect(396, top, 428, 76));
        line.Picture(icon, 44, 40, 1.2f);
        return line.Label("", TextStyle.Headline.Left, new Rect(86, 0, 330, 78));
    }
}
