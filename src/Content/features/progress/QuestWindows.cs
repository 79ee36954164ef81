/*
 * Builds four windows about quests and adds each as a scene to the bundle that its path names.
 * Each Add method attaches a modal component to the screen, makes the parts in the order in which
 * they cover each other, hands them to the modal's fields and ties buttons to its methods.
 * AddSpend, AddTaskComplete and AddChainIntro begin with Window, which opens the panel and
 * registers the scene before the parts exist; AddSkip lays out its own panel and registers at the
 * end. MakeBalanceChange gives the skip and spend windows their hidden effect.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Small windows about quests: skipping, spending stars, celebration, and the start of a chain.</summary>
internal sealed class QuestWindows(ContentBuild build, Artwork art)
{
    public void Add()
    {
        AddSkip();
        AddSpend();
        AddTaskComplete();
        AddChainIntro();
    }

    /// <summary>Changed amounts that rise and fade.</summary>
    public static SceneObject MakeBalanceChange(ContentBuild build, Pane screen)
    {
        var change = screen.Part("Balance change", new Rect(0, 0, 260, 60));
        // The fade works on this outer object and the rise on the words inside it, so the effect
        // can be placed freely without its own movement getting in the way.
        change.Object.AddComponent<CanvasGroup>();
        var words = change.Part("Words", new Rect(0, 0, 260, 60));
        words.Label("-5", TextStyle.On(Tone.Honey, 40), new Rect(0, 0, 260, 60));
        // Both tracks run from 0 to 1000: the words climb 130 all the way, while the opacity stays
        // 1 until 600 and then drops to 0.
        var rise = new AnimatorData().AddState("Rise", new ClipDraft(change.Object)
            .Move(words.Object, (0, Vector2.Zero), (1000, new Vector2(0, 130)))
            .Fade(change.Object, (0, 1), (600, 1), (1000, 0))
            .Finish());
        // The clips go into the bundle of kProgressModal whichever screen asks; the screen's name
        // in the key keeps the entries of two windows apart.
        change.Object.AddComponent<Animator>().Data =
            build.Bundle(ScenePaths.kProgressModal.bundle!).Add($"{screen.Object.Name}_change_clips", rise);
        // Stays inactive, as it is a template handed to the modal as a prefab and must not show in
        // the open window.
        change.Object.IsActive = false;
        return change.Object;
    }

    private void AddSkip()
    {
        const float width = 560;
        var path = ScenePaths.kQuestSkipModal;
        var screen = Pane.Screen(path.name!, build.Kit);
        var modal = screen.Object.AddComponent<QuestSkipModal>();
        // Holds the dim and the panel together. The effects get a layer of their own beside it,
        // added later, so they lie above the panel and outside this layer.
        var all = screen.Layer("All");
        modal.m_FadeInOutRoot = all.Dim(0.55f);
        var panel = all.Middle("Panel", width, 510);
        panel.Fill("panel");
        modal.m_ScaleInOutRoot = panel.Transform;
        panel.HostNell(build, "icon-clock", 1.5f);
        Pane.Localize(panel.Title("Finish this quest now?", Tone.Honey, 460), "QuestSkipModal:Title");
        panel.CloseButton().onTapped.Calls(modal, m => m.OnCloseButtonPressed);
        panel.Light(new Rect(170, 52, 220, 180));
        modal.m_QuestIcon = panel.LatePicture(new Rect(210, 74, 140, 136));
        modal.m_QuestName = panel.Label("Serve 40 coffees", TextStyle.Headline, new Rect(40, 212, width - 80, 70));
        modal.m_QuestProgressAmount = panel.Label("3/40", TextStyle.Number, new Rect(40, 280, width - 80, 40));
        modal.m_Reward = panel.Label("You get 300.", TextStyle.Body, new Rect(30, 320, width - 60, 44));
        // Gives back the button and its price label; margins of 130 on both sides leave 560 - 260
        // = 300 for the button.
        var (skip, price) = panel.BuyButton(Tone.Honey, "Finish", "5", new Rect(130, 376, width - 260, 90));
        Pane.Localize(skip, "QuestSkipModal:Skip");
        skip.onTapped.Calls(modal, m => m.OnSkipButtonPressed);
        modal.m_SkipCostAmount = price;
        // Ties the effect to the place of the price. The cast needs the price's transform to be a
        // CanvasTransform.
        modal.m_BalanceChangeFxPos = (CanvasTransform)price.Transform;
        modal.m_BalanceChangeFxCanvas = screen.Layer("Effects").Object;
        modal.m_BalanceChangeFxPrefab = MakeBalanceChange(build, screen);
        build.Bundle(path.bundle!).AddScene(path.name!, screen.Object);
    }

    private void AddSpend()
    {
        const float width = 640;
        var (screen, panel) = Window(ScenePaths.kSpendStarsModal, width, 620);
        var modal = screen.Object.AddComponent<SpendStarsModal>();
        // Kept in no variable: the constructor is called for what it adds to the screen, here with
        // stars alone.
        _ = new CurrencyBar(screen, [StaticCurrencyHud.Stars]);
        modal.m_Window = panel.Behaviour;
        Pane.Localize(panel.Title("Let’s do it!", Tone.Teal, 420), "SpendStarsModal:Title");
        panel.CloseButton().onTapped.Calls(modal, m => m.OnCloseButtonPressed);
        var view = panel.Tray(new Rect(40, 66, width - 80, 330));
        // The tray is 560 by 330, so 540 by 310 leaves an edge of 10 all round.
        var ground = view.Part("View", new Rect(10, 10, width - 100, 310));
        modal.m_Ground = ground.Object.AddComponent<RawImage>();
        ground.With(art).Picture("view-evening", ground.Size.X / 2, 150);
        // Behind the new thing, which may have small parts in front.
        ground.With(art).Picture("view-shrub", ground.Size.X - 74, 308).Transform.LocalScale = new Vector3(-1, 1, 1);
        modal.m_Result = ground.LatePicture(new Rect(ground.Size.X - 280, 30, 260, 260));
        var now = ground.Part("Now", new Rect(20, 22, 200, 196));
        now.Fill("tile");
        ground.Picture("arrow-down", 250, 122, 2, angle: -90);
        modal.m_TargetImage = now.Part("Place", new Rect(10, 10, 180, 172)).Object.AddComponent<RawImage>();
        (modal.m_Ground.TakesRays, modal.m_TargetImage.TakesRays) = (false, false);
        // An alternative to the ground: glow and icon share one layer, which the modal can show or
        // hide as a whole.
        var plain = view.Layer("Without a view");
        plain.Light(new Rect(150, 20, 260, 290));
        modal.m_QuestIconNoMapItem = plain.LatePicture(new Rect(180, 55, 200, 220));
        modal.m_DisplayNoMapItem = plain.Object;
        // Frame and shrub come after both layers, so they lie in front of either.
        view.Fill("view-frame");
        view.With(art).Picture("view-shrub", 84, 318);
        modal.m_QuestDescription = panel.Label("Fix the lamps", TextStyle.Headline, new Rect(40, 404, width - 80, 74));
        var spend = panel.GreenButton("3", new Rect(130, 490, width - 260, 90));
        spend.onTapped.Calls(modal, m => m.OnSpendButtonPressed);
        modal.m_SpendStarsButtonText = spend.SceneObject.FindBelow<Label>(withInactive: true)!;
        modal.m_BalanceChangeEffectsCanvas = screen.Layer("Effects").Object;
        modal.m_BalanceChangeEffectPrefab = MakeBalanceChange(build, screen);
    }

    private void AddTaskComplete()
    {
        const float width = 620;
        var (screen, panel) = Window(ScenePaths.kTaskCompleteModal, width, 716);
        var modal = screen.Object.AddComponent<TaskCompleteModal>();
        modal.m_Window = panel.Behaviour;
        panel.With(art).Picture("task-burst", width / 2, 300);
        panel.ConfettiRain(build.Bundle(ScenePaths.kTaskCompleteModal.bundle!)).IsActive = true;
        // Leaves room for a tall hat.
        var figure = panel.Point("Nell", width / 2, 504, 1.2f).Object.AddComponent<SkeletonGraphic>();
        (figure.Data, figure.TakesRays) = (build.Get<NellContent>().Skeleton, false);
        figure.SceneObject.AddComponent<ManualAvatarEquipsComponent>();
        modal.m_PimsyAnim = figure;
        Pane.Localize(panel.Ribbon("Well done!"), "TaskCompleteModal:Title");
        var task = panel.Tray(new Rect(40, 526, width - 80, 150));
        modal.m_QuestIcon = task.LatePicture(new Rect(16, 22, 106, 106));
        task.Picture("tick", 112, 36);
        modal.m_QuestTitle = task.Label("Win 5 shifts", TextStyle.Headline.Left, new Rect(142, 10, task.Size.X - 166, 130));
        // Below the panel, but a part of it, so that it never stands alone over the town.
        Pane.Localize(
            panel.Label(
                "Click to continue", TextStyle.On(Tone.Teal, 32) with { Contour = Palette.Ink },
                new Rect(width / 2 - 400, 753, 800, 60)),
            "MysteryBoxModal:TapToLeave");
        // Taken from RewardsScene, so a change there changes this window as well.
        modal.m_AutoDismissTime = RewardsScene.Patience;
        // Added after the panel so that it covers it: a tap on the panel also continues, just as
        // the back key does.
        var tap = screen.Layer("Tap");
        tap.AsButton().Clicked.Calls(modal, m => m.OnTapToContinue);
        screen.BackKey().Calls(modal, m => m.OnTapToContinue);
    }

    private void AddChainIntro()
    {
        const float width = 680;
        var (screen, panel) = Window(ScenePaths.kLTQIntroModal, width, 640);
        var modal = screen.Object.AddComponent<LTQuestIntroModal>();
        modal.m_Window = panel.Behaviour;
        Pane.Localize(panel.Title("The Big Picnic", Tone.Grape, 460), "LTQuestIntroModal:Title");
        panel.Host(build.Get<MabelContent>(), TalkMovements.Listen);
        // Counts inside the stage, which starts at 34: 680 / 2 - 34 = 306 is the middle of its
        // 612.
        panel.Stage(new Rect(34, 50, width - 68, 212)).With(build.Art("story")).Picture("quest-picnic", width / 2 - 34, 112, 1.9f);
        modal.m_BodyText = panel.Label(
            "Mabel gives a picnic for the whole harbour.", TextStyle.Body, new Rect(44, 264, width - 88, 104));
        var timer = panel.Part("Time", new Rect(width - 200, 40, 170, 32));
        modal.m_TimerContainer = timer.Object;
        modal.m_TimerText = timer.Pill("2h", 150, 0);
        // The count beside the bar runs from 70 + 370 + 46 = 486 to 634, so it stays inside the
        // 680 of the panel.
        modal.m_ProgressBar = QuestSlots.AddChainBar(panel, new Rect(70, 414, 370, 30), build);
        panel.BubblePool(build.Get<KitContent>().Bubble);
        var later = panel.CreamButton("Later", new Rect(60, 510, 230, 84));
        later.onTapped.Calls(modal, m => m.OnLaterButtonPressed);
        Pane.Localize(later, "LTQuestIntroModal:Later");
        var play = panel.GreenButton("Play", new Rect(320, 510, 300, 84));
        play.onTapped.Calls(modal, m => m.OnPlayButtonPressed);
        Pane.Localize(play, "LTQuestIntroModal:Play");
        screen.BackKey().Calls(modal, m => m.OnBackKey);
    }

    /// <summary>
    /// Returns the typed panel, because callers need its Behaviour for m_Window. The scene is
    /// registered here, so callers must go on filling this same screen object.
    /// </summary>
    private (Pane Screen, Pane<WindowMotion> Panel) Window(AssetPath path, float width, float height)
    {
        var screen = Pane.Screen(path.name!, build.Kit);
        var panel = screen.OpenWindow(width, height);
        build.Bundle(path.bundle!).AddScene(path.name!, screen.Object);
        return (screen, panel);
    }
}
