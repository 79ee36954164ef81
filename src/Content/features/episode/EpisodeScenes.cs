/*
 * Builds two explaining windows and the template of a flying lantern, and files them into bundles.
 * Add runs the three steps, which do not depend on each other. For a window, Make gives the common
 * shell of dimmed screen, panel and title, the caller adds the controls and wires them to the
 * modal, and Store files the finished screen. Make and Store must get the same path, since one
 * names the screen after it and the other registers it under it.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Windows that explain an episode, and its flying lantern.</summary>
internal sealed class EpisodeScenes(ContentBuild build)
{
    public void Add()
    {
        AddLevelInfo();
        AddCurrencyInfo();
        AddFlight();
    }

    /// <summary>Adds a lantern on its way to the counter.</summary>
    private void AddFlight()
    {
        var lantern = Pane.Template("FlyingLantern", build.Art("icons"), 0, 0);
        lantern.Picture("currency_episode_lantern", 0, 0, 0.6f);
        var flight = lantern.Object.AddComponent<SimpleFlyToHUDMovementController>();
        (flight.distanceModifier, flight.phase1Time, flight.phase2Time) = (20, 0.35f, 0.45f);
        build.Bundle("bundle_common_ui").Add(lantern.Object.Name, lantern.Object);
    }

    private void AddLevelInfo()
    {
        // The numbers fill the panel: 3 × 340 + 2 × 30 = 1080, which leaves 50 at each side of
        // 1180.
        const float width = 1180, card = 340, gap = 30;
        var (screen, panel) = Make(ScenePaths.kEpisodeLevelInfoModal, width, 620, "EpisodeLevelInfoModal:Title");
        var modal = screen.Object.AddComponent<EpisodeLevelInfoModal>();
        modal.m_CanvasGroup = screen.Object.GetComponent<CanvasGroup>()!;
        panel.CloseButton().onTapped.Calls(modal, m => m.LeaveModal);
        // The array keeps the cards. A bare Select would run again in each loop below and add new
        // cards every time.
        var cards = Enumerable.Range(0, 3)
            .Select(i => panel.Card(new Rect(50 + i * (card + gap), 96, card, 370)))
            .ToArray();
        foreach (var pane in cards)
            pane.Stage(new Rect(12, 12, card - 24, 212), isNight: true);
        // Image and label of the same index belong to one card, as both lists follow the order of
        // the cards.
        modal.m_PanelImages = [.. cards.Select(static pane => pane.LatePicture(new Rect(20, 16, card - 40, 206)))];
        modal.m_PanelLabels =
            [.. cards.Select(static pane => pane.Label("…", TextStyle.Body, new Rect(20, 226, card - 40, 130)))];
        var ok = panel.GreenButton("Let’s go", new Rect(440, 500, 300, 84));
        Pane.Localize(ok, "EpisodeLevelInfoModal:Close");
        // Calls DismissModal, whereas the close button above calls LeaveModal, so the modal can
        // tell the two ways out apart.
        ok.onTapped.Calls(modal, m => m.DismissModal);
        Store(ScenePaths.kEpisodeLevelInfoModal, screen);
    }

    private void AddCurrencyInfo()
    {
        var (screen, panel) = Make(ScenePaths.kEpisodeCurrencyInfoModal, 760, 520, "EpisodeCurrencyInfo:Title");
        var modal = screen.Object.AddComponent<EpisodeCurrencyInfo>();
        panel.CloseButton().onTapped.Calls(modal, m => m.DismissModal);
        panel.Stage(new Rect(40, 56, 680, 232), isNight: true)
            .With(build.Art("episode")).Picture("episode-lanterns", 340, 128, 1.15f);
        Pane.Localize(panel.Label("…", TextStyle.Body, new Rect(60, 290, 640, 110)), "EpisodeCurrencyInfo:Text");
        var ok = panel.GreenButton("I see", new Rect(240, 408, 280, 80));
        Pane.Localize(ok, "EpisodeCurrencyInfo:Close");
        ok.onTapped.Calls(modal, m => m.DismissModal);
        Store(ScenePaths.kEpisodeCurrencyInfoModal, screen);
    }

    private (Pane Screen, Pane Panel) Make(AssetPath path, float width, float height, string title)
    {
        var screen = Pane.Screen(path.name!, build.Kit);
        screen.Dim(0.6f);
        var panel = screen.Middle("Panel", width, height);
        panel.Fill("panel");
        // Leaves 150 free at each side, up to a limit: a panel of 760 gets a title of 460, one of
        // 1180 gets 560 instead of 880.
        Pane.Localize(panel.Title("Lantern Nights", Tone.Grape, Math.Min(width - 300, 560)), title);
        return (screen, panel);
    }

    private void Store(AssetPath path, Pane screen) => build.Bundle(path.bundle!).AddScene(path.name!, screen.Object);
}
