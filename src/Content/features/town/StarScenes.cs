/*
 * Builds two windows of the same width: one says how many stars are missing and offers a way to
 * earn them, the other offers a venue for sale. Both start in Window, which makes the screen and
 * panel and adds the scene to its bundle. The methods then fill the panel, connect the buttons and
 * give the modal component the labels and pictures it has to change.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Windows for things in town that the player cannot have yet.</summary>
internal sealed class StarScenes(ContentBuild build)
{
    /// <summary>
    /// Shared by both windows, and the positions are derived from it: Width - 68, for example,
    /// leaves 34 on either side.
    /// </summary>
    private const float Width = 560;

    public void Add()
    {
        AddNotEnoughStars();
        AddVenueOffer();
    }

    private void AddNotEnoughStars()
    {
        var (screen, panel) = Window(ScenePaths.kNotEnoughStarsModal, 450);
        var modal = screen.Object.AddComponent<NotEnoughStarsModal>();
        (modal.m_Window, modal.m_StarAssets) = (panel.Behaviour, build.Get<LevelsContent>().Stars);
        panel.CloseButton().onTapped.Calls(modal, m => m.OnCloseButton);
        panel.HostNell(build, "star-30");
        Pane.Localize(panel.Title("Not enough stars", Tone.Honey, 420), "NotEnoughStars:Title");
        panel.Light(new Rect(160, 56, 240, 190));
        modal.m_StarIcon = panel.Picture("star-56", Width / 2, 158, 1.2f);
        modal.m_RequiredStarsText =
            panel.Label("Stars you still need: 3", TextStyle.Headline, new Rect(34, 238, Width - 68, 70));
        var earn = panel.GreenButton("Earn stars", new Rect(110, 334, Width - 220, 84));
        earn.onTapped.Calls(modal, m => m.OnButtonPressed);
        Pane.Localize(earn, "NotEnoughStars:Earn");
    }

    private void AddVenueOffer()
    {
        var (screen, panel) = Window(ScenePaths.kUnlockVenueModal, 578);
        _ = new CurrencyBar(screen, [StaticCurrencyHud.Coins]);
        var modal = screen.Object.AddComponent<UnlockVenueModal>();
        panel.CloseButton().onTapped.Calls(modal, m => m.OnCloseButtonPressed);
        // The back key does the same as the close button.
        screen.BackKey().Calls(modal, m => m.OnCloseButtonPressed);
        modal.m_Title = panel.Title("The Bakery", Tone.Coral, 440);
        var view = panel.Stage(new Rect(34, 62, Width - 68, 250));
        modal.m_ThemedImage = view.With(build.Art("town")).Picture("bakery-closed", view.Size.X / 2, 226, 0.84f);
        modal.m_VenueDesc = panel.Label(
            "The Bakery could be yours.", TextStyle.Body.Centred, new Rect(40, 316, Width - 80, 70));
        Pane.Localize(
            panel.Label("", TextStyle.Caption.Centred, new Rect(24, 390, Width - 48, 40)), "UnlockVenue:Rewards");
        var (buy, price) = panel.BuyButton(Tone.Honey, "Buy", "30", new Rect(90, 452, Width - 180, 88));
        // Sits on the buy button but writes to the separate price label, so it needs that
        // reference before it can show anything.
        modal.m_PackagePriceDisplay = buy.SceneObject.AddComponent<PriceDisplay>();
        modal.m_PackagePriceDisplay.m_PriceLabel = price;
        buy.onTapped.Calls(modal, m => m.OnPurchaseButtonPressed);
        Pane.Localize(buy, "UnlockVenue:Buy");
    }

    /// <summary>
    /// The path must have a name and a bundle. The scene is added while its panel is still empty,
    /// so callers have to go on filling these same objects and not replace them.
    /// </summary>
    private (Pane Screen, Pane<WindowMotion> Panel) Window(AssetPath path, float height)
    {
        var screen = Pane.Screen(path.name!, build.Kit);
        var panel = screen.OpenWindow(Width, height);
        build.Bundle(path.bundle!).AddScene(path.name!, screen.Object);
        return (screen, panel);
    }
}
