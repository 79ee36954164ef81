/*
 * Builds the window of the jar as one scene and connects its buttons, texts and animations to the
 * controllers that run it. Add creates the screen and the main controller first, because the
 * methods for the panels store their parts in that controller or bind buttons to it. Each of these
 * methods starts with AddPanel, which leaves the panel hidden, and returns the panel's object. Add
 * then gives each panel an intro animation and bundles the finished scene last.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Window of the jar, with a panel for each state, of which one is visible.</summary>
internal sealed class JarScene(ContentBuild build, BundleDraft bundle, Artwork art)
{
    /// <summary>
    /// Texts across the whole panel are Width - 2 * Side = 620 wide.
    /// </summary>
    private const float Width = 720, Height = 640, Side = 50;

    public void Add()
    {
        var screen = Pane.Screen(ScenePaths.kPackAndSaveModal.name!, build.Kit);
        var modal = screen.Object.AddComponent<PackAndSaveModalController>();
        screen.Dim(0.6f);
        screen.BackKey().Calls(modal, m => m.OnCloseButtonPressed);
        // The order matters twice: places 3 and 4 are taken by index below, and the intro states
        // are paired with the panels by position. A panel inserted in the middle needs its state
        // name at the same place.
        var panels = new[]
        {
            AddStart(screen, modal), AddProgress(screen, modal), AddInfo(screen, modal),
            AddWord(screen, "Soon", "soon", modal, m => m.OnComingSoonCloseButtonPressed),
            AddWord(screen, "Over", "over", modal, m => m.OnEventOverCloseButtonPressed),
        };
        (modal.m_ComingSoonModal, modal.m_EventOverModal) = (panels[3], panels[4]);
        modal.m_Animator = screen.Object.AddComponent<Animator>();
        // The clip of this state is empty, so the window has a state in which no panel is scaled.
        var motions = new AnimatorData().AddState("Rest", new ClipDraft(screen.Object).Finish());
        // The panel grows from 0.8 past its full size to 1.04 and settles at 1. Zip stops at the
        // shorter list, so a panel without a state name would get no intro and no error.
        foreach (var (state, panel) in new[] { "startIntro", "progressIntro", "infoIntro", "soonIntro", "overIntro" }.Zip(panels))
            motions.AddState(state, new ClipDraft(screen.Object).Scale(panel, (0, 0.8f), (160, 1.04f), (260, 1)).Finish());
        modal.m_Animator.Data = bundle.Add("jar_motions", motions);
        bundle.AddScene(screen.Object.Name, screen.Object);
    }

    private static Pane AddPanel(Pane screen, string name, string titleId)
    {
        var panel = screen.Middle(name, Width, Height);
        panel.Fill("panel");
        Pane.Localize(panel.Title("The pearl jar", Tone.Grape, 480), titleId);
        // All panels share the same place, so they start hidden and the one for the current state
        // has to be activated.
        panel.Object.IsActive = false;
        return panel;
    }

    private SceneObject AddStart(Pane screen, PackAndSaveModalController modal)
    {
        var panel = AddPanel(screen, "Start", "PacknSave:Modal:Title");
        var start = modal.m_StartEventModal = panel.Object.AddComponent<PackAndSaveStartModal>();
        AddJar(panel, "jar-start", 1.2f);
        Pane.Localize(
            panel.Label("…", TextStyle.Headline, new Rect(Side, 356, Width - 2 * Side, 44)), "PacknSave:Modal:start:desc1");
        start.m_CollectDescriptionInitialTextField =
            panel.Label("…", TextStyle.Body, new Rect(Side, 400, Width - 2 * Side, 64));
        // This layer and the next one are alternatives: their buttons lie in the same rectangle
        // and call the same method, but have different texts. The controller receives both layers
        // as separate lists, so it can show one and hide the other.
        var bonus = panel.Layer("With a bonus");
        start.m_CollectDescriptionMaxTextField =
            bonus.Label("…", TextStyle.Caption.Centred, new Rect(Side, 466, Width - 2 * Side, 34));
        AddButton(bonus, "PacknSave:Modal:start:collect");
        var plain = panel.Layer("Without");
        AddButton(plain, "PacknSave:Modal:start:begin");
        (start.m_StarterBonusElements, start.m_NoStarterBonusElements) = ([bonus.Object], [plain.Object]);
        panel.CloseButton().onTapped.Calls(modal, m => m.OnCloseButtonPressed);
        return panel.Object;

        void AddButton(Pane place, string id)
        {
            var button = place.GreenButton("Begin", new Rect(190, 516, Width - 380, 80));
            Pane.Localize(button, id);
            button.onTapped.Calls(start, s => s.OnCollectButtonPressed);
        }
    }

    /// <summary>
    /// The stage spans 34 to 686 and the jar stands at 360, so both are centred in the panel.
    /// </summary>
    private void AddJar(Pane panel, string drawing, float scale)
    {
        panel.Stage(new Rect(34, 50, Width - 68, 298));
        panel.With(art).Picture(drawing, Width / 2, 324, scale);
    }

    private SceneObject AddProgress(Pane screen, PackAndSaveModalController modal)
    {
        var panel = AddPanel(screen, "Progress", "PacknSave:Modal:Title");
        var progress = modal.m_ProgressModal = panel.Object.AddComponent<PackAndSaveProgressModal>();
        panel.Stage(new Rect(34, 50, Width - 68, 298));
        // The whole part takes the taps, at 250 to 470 across, and not just the outline of the
        // jar.
        var jar = panel.Part("Jar", new Rect(Width / 2 - 110, 90, 220, 250));
        jar.AsButton().Clicked.Calls(progress, p => p.OnTapButtonPressed);
        // The figure is drawn over the button, so it must not take rays itself, or it could catch
        // the taps meant for the button. Its point is at half the part's width and close to its
        // bottom edge, where the jar stands.
        progress.m_PigAnimation = jar.Point("Figure", 110, 246, 1.2f).Object.AddComponent<SkeletonGraphic>();
        (progress.m_PigAnimation.Data, progress.m_PigAnimation.TakesRays) =
            (bundle.Add("oyster_jar", JarFigure.Make(art)), false);

        var time = panel.Part("Time", new Rect(Side - 4, 60, 240, 44));
        time.Fill("chip");
        time.Picture("icon-clock", 24, 22, 0.8f);
        progress.m_TimerTextField = time.Label("Ends in 9d 4h", TextStyle.Number, new Rect(44, 0, 190, 44));
        panel.RoundButton(Tone.Teal, "icon-info", Width - Side - 30, 84, 28)
            .onTapped.Calls(modal, m => m.OnInfoModalDisplay);

        var contents = panel.Part("Contents", new Rect(Width / 2 - 110, 350, 220, 56));
        contents.Fill("chip");
        progress.m_CurrentVaultValueDisplay = contents.Object.AddComponent<PriceDisplay>();
        progress.m_CurrentVaultValueDisplay.m_PriceLabel = contents.Label("15", TextStyle.Number with { Size = 32 });
        progress.m_PurchaseDescriptionTextField =
            panel.Label("…", TextStyle.Body, new Rect(Side, 414, Width - 2 * Side, 76));

        // Two buttons share this rectangle, one to buy and a grey one for when buying is not
        // possible yet. Each has its own handler and its own price display, so the controller must
        // keep both prices up to date and show only one button.
        var (buy, price) = panel.BuyButton(Tone.Honey, "Open it", "2000", new Rect(150, 512, Width - 300, 84));
        Pane.Localize(buy, "PacknSave:Modal:progress:buy");
        buy.onTapped.Calls(progress, p => p.OnPurchaseButtonPressed);
        (progress.m_PurchaseButton, progress.m_PurchaseCostDisplay) = (buy, AddPrice(buy, price));
        var (locked, later) = panel.BuyButton(Tone.Grey, "Open it", "2000", new Rect(150, 512, Width - 300, 84));
        Pane.Localize(locked, "PacknSave:Modal:progress:buy");
        locked.SceneObject.Name = "Not yet";
        locked.onTapped.Calls(progress, p => p.OnPurchaseButtonDisabledPressed);
        (progress.m_PurchaseButtonDisabled, progress.m_PurchaseCostDisplayDisabled) = (locked, AddPrice(locked, later));
        progress.m_PurchaseConfirmPrefab = build.Get<ShopContent>().PurchaseConfirm;
        panel.CloseButton().onTapped.Calls(modal, m => m.OnCloseButtonPressed);
        return panel.Object;

        // The display sits on the button's own object, so it is shown and hidden together with the
        // button.
        static PriceDisplay AddPrice(ButtonAdv button, Label label)
        {
            var display = button.SceneObject.AddComponent<PriceDisplay>();
            display.m_PriceLabel = label;
            return display;
        }
    }

    private SceneObject AddInfo(Pane screen, PackAndSaveModalController modal)
    {
        var panel = AddPanel(screen, "Info", "PacknSave:Modal:Info:title");
        var info = modal.m_InfoModal = panel.Object.AddComponent<PackAndSaveInfoModal>();
        info.m_Description = panel.Label("…", TextStyle.Body, new Rect(Side, 60, Width - 2 * Side, 120));
        var sources = panel.Tray(new Rect(Side, 196, Width - 2 * Side, 290));
        AddSource(sources, 0, "starter", "PacknSave:Modal:Info:starter");
        AddSource(sources, 1, "newStar", "PacknSave:Modal:Info:star");
        AddSource(sources, 2, "episodeLevelPassed", "PacknSave:Modal:Info:episode");
        AddSource(sources, 3, "vipLevelPassed", "PacknSave:Modal:Info:vip");
        var back = panel.TealButton("Back", new Rect(210, 516, Width - 420, 80));
        Pane.Localize(back, "PacknSave:Modal:Info:back");
        back.onTapped.Calls(modal, m => m.OnInfoModalDismissed);
        // In this panel the back key does the same as the Back button and dismisses the
        // information, whereas the key of the whole screen calls the close handler.
        panel.BackKey().Calls(modal, m => m.OnInfoModalDismissed);
        return panel.Object;
    }

    /// <summary>Adds an activity that fills the jar, and its amount.</summary>
    private static void AddSource(Pane tray, int index, string hook, string id)
    {
        // Rows are 56 high and 66 apart. The fourth one starts at 18 + 3 * 66 = 216 and ends at
        // 272, which leaves 18 of the tray's 290 below it; a fifth would not fit.
        var row = tray.Row(new Rect(18, 18 + index * 66, tray.Size.X - 36, 56));
        // In a row of 584 the text ends at 456, before the pearl at 492 and the amount from 514
        // on.
        Pane.Localize(row.Label("…", TextStyle.Body.Left, new Rect(22, 0, row.Size.X - 150, 56)), id);
        row.Picture("icon-pearl", row.Size.X - 92, 28, 0.9f);
        var amount = row.Part("Amount", new Rect(row.Size.X - 70, 0, 56, 56));
        var info = amount.Object.AddComponent<PackAndSaveHookInfo>();
        (info.m_HookType, info.m_QuantityText) = (hook, amount.Label("1", TextStyle.Number.Left));
    }

    /// <summary>
    /// The id selects the texts as well as the drawing: "soon" leads to PacknSave:Modal:soon:title
    /// and the matching desc. The caller passes the close handler, as each of these panels reports
    /// to a different method of the controller.
    /// </summary>
    private SceneObject AddWord(
        Pane screen, string name, string id, PackAndSaveModalController modal, Func<PackAndSaveModalController, Action> close)
    {
        var panel = AddPanel(screen, name, $"PacknSave:Modal:{id}:title");
        // Only "soon" shows the jar of the start; another id gets the full one.
        AddJar(panel, id == "soon" ? "jar-start" : "jar-full", 1.2f);
        Pane.Localize(
            panel.Label("…", TextStyle.Headline, new Rect(Side, 366, Width - 2 * Side, 110)), $"PacknSave:Modal:{id}:desc");
        var button = panel.GreenButton("OK", new Rect(210, 516, Width - 420, 80));
        Pane.Localize(button, "GenericMessage:Button:Ok");
        button.onTapped.Calls(modal, close);
        return panel.Object;
    }
}
