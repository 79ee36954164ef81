/*
 * Builds four scenes around a mini-game and adds them to the bundle of the mini-game stage. Each
 * step makes a screen, puts the game's behaviour on its root object, fills that behaviour's fields
 * with the parts it creates, connects taps and the back key to its handlers, and hands the
 * finished screen to the bundle last. The pre-intro and the offer to continue get their panel from
 * AddModal, and the offer also gets an animated countdown. The result has no such modal: it lays
 * out a figure beside a panel on one stage.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Windows around a mini-game: introduction, offer to continue, and result.</summary>
internal sealed class MiniGameWindows(ContentBuild build)
{
    /// <summary>Position of whoever stands beside the result.</summary>
    private const float FigureX = 336;

    /// <summary>
    /// Takes the four scenes and the animator data of the countdown. The confetti of the result
    /// gets it too.
    /// </summary>
    private readonly BundleDraft m_Bundle = build.Bundle(MiniGameStage.Bundle);

    /// <summary>
    /// Called from MiniGamesContent.Add. The four steps share the bundle but read nothing from each
    /// other.
    /// </summary>
    public void Add()
    {
        AddIntro();
        AddPreIntro();
        AddContinue();
        AddOutro();
    }

    private void AddIntro()
    {
        const float width = 760, icon = 64;
        var screen = Pane.Screen(ScenePaths.kMiniGamesIntroModal.name!, build.Kit);
        var modal = screen.Object.AddComponent<MiniGamesIntroModal>();
        var panel = screen.OpenWindow(width, 736);
        modal.m_Window = panel.Behaviour;
        modal.m_TitleText = panel.Title("Harbour games", Tone.Teal, 460);
        panel.CloseButton().onTapped.Calls(modal, m => m.OnCloseButtonPressed);
        modal.m_EventImage = panel.LatePicture(new Rect(40, 58, 680, 424));
        modal.m_BodyText = panel.Label("Catch 12 buns.", TextStyle.Body, new Rect(50, 494, width - 100, 90));
        var timer = panel.Part("Time", new Rect(width - 214, 78, 170, 32));
        (modal.m_TimerContainer, modal.m_TimerText) = (timer.Object, timer.Pill("2h", 150, 0));
        // Play and Soon get this same rectangle, (760 - 440) / 2 = 160 from the left, so the two
        // would cover each other if both were shown.
        var place = new Rect((width - 440) / 2, 600, 440, 96);
        var play = panel.GreenButton("Play", place);
        play.onTapped.Calls(modal, m => m.OnActionButtonPressed);
        modal.m_ActionButton = play.SceneObject;
        modal.m_ActionButtonText = play.SceneObject.FindBelow<Label>(withInactive: true)!;
        // Beside the icon.
        var text = (CanvasTransform)modal.m_ActionButtonText.Transform;
        // Moving the label by half the icon (32) and narrowing it by the whole (64) shifts its
        // left edge by 64 and leaves the right edge in place, given a pivot in the middle.
        // Changing one line without the other would push the text off the button's centre line or
        // under the icon.
        text.AnchoredPosition += new Vector2(icon / 2, 0) * Pane.Unit;
        text.SizeDelta -= new Vector2(icon, 0) * Pane.Unit;
        modal.m_ActionButtonImage = panel.LatePicture(new Rect(place.X + 20, place.Y + 14, icon, icon));
        // The icon is placed in the panel's coordinates first, at 180 by 614, and then becomes a
        // child of the button, so that it is hidden and shown together with it.
        modal.m_ActionButtonImage.SceneObject.SetParent(play.SceneObject);
        var soon = panel.GreyButton("Soon", place);
        Pane.Localize(soon, "minigame:intro:soon");
        modal.m_ComingSoonButton = soon.SceneObject;
        screen.BackKey().Calls(modal, m => m.OnCloseButtonPressed);
        m_Bundle.AddScene(screen.Object.Name, screen.Object);
    }

    private void AddPreIntro()
    {
        // The panel is as high as bottom, and the lower buttons are measured up from it: Play
        // starts at 690 - 126 = 564 and ends at 656, which leaves 34 below it.
        const float width = 620, bottom = 690;
        var screen = Pane.Screen(ScenePaths.kMiniGamesPreIntro.name!, build.Kit);
        var intro = screen.Object.AddComponent<MiniGamePreIntro>();
        var panel = AddModal(screen, ScenePaths.kMiniGamesPreIntro, width, bottom);
        intro.m_AnimatedModal = panel.Behaviour;
        intro.miniGameName = panel.Title("Feeding Time", Tone.Teal, 420);
        panel.CloseButton().onTapped.Calls(intro, i => i.OnCloseClicked);
        intro.m_Picture = panel.LatePicture(new Rect(60, 62, 500, 312));
        // The card lies over the lower right corner of the picture and juts out by 16 to the right
        // (576 against 560) and by 12 below (386 against 374). Move the two together.
        var target = panel.Card(new Rect(404, 312, 172, 74));
        intro.m_Icon = target.LatePicture(new Rect(18, 8, 60, 60));
        intro.miniGameTarget = target.Label("12", TextStyle.Number with { Size = 44 }, new Rect(82, 2, 80, 72));
        intro.m_Description = panel.Label("Catch 12 buns!", TextStyle.Body, new Rect(44, 396, width - 88, 104));
        intro.m_PrizeText = panel.Label("3 wins bring 200", TextStyle.Headline with { Size = 28 }, new Rect(44, 500, width - 88, 48));
        var play = panel.GreenButton("Play", new Rect(150, bottom - 126, 260, 92));
        intro.m_PlayText = play.SceneObject.FindBelow<Label>(withInactive: true)!;
        play.onTapped.Calls(intro, i => i.OnPlayButtonClicked);
        panel.RoundButton(Tone.Teal, "icon-info", 474, bottom - 80, 36).onTapped.Calls(intro, i => i.OnInfoButtonClicked);
        // Made after the panel, so that it lies over the buttons once it is active. It starts
        // inactive, as it would otherwise catch the tap on Play.
        var blocker = screen.Layer("Blocker");
        blocker.Object.AddComponent<TouchArea>();
        (intro.m_BlockRaycastOnPlay, blocker.Object.IsActive) = (blocker.Object, false);
        screen.BackKey().Calls(intro, i => i.OnCloseClicked);
        m_Bundle.AddScene(screen.Object.Name, screen.Object);
    }

    private void AddContinue()
    {
        // Most heights below the score count from top, and so does the panel's own height, 150 +
        // 446 = 596. A larger top moves them down and lets the panel grow with them.
        const float width = 620, top = 150;
        var path = ScenePaths.kPayToContinueForMinigameModal;
        var screen = Pane.Screen(path.name!, build.Kit);
        var offer = screen.Object.AddComponent<PayToContinueForMinigame>();
        var panel = AddModal(screen, path, width, top + 446);
        // AddModal has set this to true. Here the panel hides while the countdown in the same
        // scene still has to run, so hiding it must not remove the scene.
        panel.Behaviour.m_RemoveOnceHidden = false;
        offer.m_AnimatedModal = panel.Behaviour;
        Pane.Localize(panel.Title("Keep going?", Tone.Grape, 420), "PayToContinueModal:TitleNegative");
        var close = panel.CloseButton();
        (close.SceneObject.Name, close.m_IsWayOut) = ("Give up", false);
        close.onTapped.Calls(offer, o => o.OnGiveUpButtonClicked);
        offer.m_ScoreIcon = panel.LatePicture(new Rect(196, 66, 80, 80));
        offer.m_ScoreText = panel.Label("9/12", TextStyle.Number.Left with { Size = 48 }, new Rect(290, 66, 200, 80));
        offer.m_BodyLabel = panel.Label("A short clip, and you are back.", TextStyle.Body, new Rect(50, top, width - 100, 90));
        var tray = panel.Tray(new Rect(90, top + 104, width - 180, 150));
        tray.Light(new Rect(10, 0, 200, 150));
        // Both icons lie at the same point and share the label beside them, since the offer adds
        // either time or a life. Neither is switched off here.
        offer.m_TimeIcon = tray.Picture("icon-clock", 110, 75, 2.2f);
        offer.m_LifeIcon = tray.Picture("icon-heart", 110, 75, 2.4f);
        offer.m_AddParamText =
            tray.Label("+10 s", TextStyle.On(Tone.Green, 58) with { ContourWidth = 5 }, new Rect(200, 30, 220, 90));
        offer.m_ShowAdButton = panel.GreenButton("Watch", new Rect(150, top + 298, width - 300, 96));
        offer.m_ShowAdButton.SceneObject.Name = "Watch";
        Pane.Localize(offer.m_ShowAdButton, "minigame:continue:watch");
        offer.m_ShowAdButton.onTapped.Calls(offer, o => o.OnAdWatchClick);
        // Level with the middle of the button, which spans 448 to 544: 150 + 346 = 496. It stands
        // to the right of the button, which ends at 470.
        offer.m_WaitingSpinner = panel.Point("Waiting", width - 60, top + 346).NotchWheel().SceneObject;
        // The back key gives up, just as the close button does.
        screen.BackKey().Calls(offer, o => o.OnGiveUpButtonClicked);
        AddCountdown(screen, offer, panel.Behaviour.SceneObject);
        m_Bundle.AddScene(path.name!, screen.Object);
    }

    /// <summary>Counts down 3, 2, 1 while the panel is hidden.</summary>
    private void AddCountdown(Pane screen, PayToContinueForMinigame offer, SceneObject panel)
    {
        // Times on the clip's scale: the panel fades out during gone, then each number has one
        // step to itself.
        const float step = 700, gone = 160;
        var (all, middle) = (screen.Layer("Count"), screen.Middle("Numbers", 0, 0));
        all.Object.SiblingIndex = 0;
        // With the panel inside this layer, one CanvasGroup fades it and all that it holds. The
        // numbers are in a pane of their own, so the fade leaves them visible.
        panel.SetParent(all.Object, keepWorld: false);
        all.Object.AddComponent<CanvasGroup>();
        var (waiting, counting) = (new ClipDraft(screen.Object), new ClipDraft(screen.Object));
        counting.Fade(all.Object, (0, 1), (gone, 0));
        for (var i = 0; i < 3; i++)
        {
            // The index runs up while the number runs down: 0 gives 3, 1 gives 2 and 2 gives 1.
            // All three stand on the same point.
            var number = middle.Point($"{3 - i}", 0, 0);
            number.Label($"{3 - i}", TextStyle.TitleOn(Tone.Honey, 90), new Rect(-100, -100, 200, 200));
            // Keeps the number at size zero in the waiting state, so that it does not lie over the
            // offer.
            waiting.Scale(number.Object, (0, 0));
            // Gives 160, 860 and 1560, so each number begins at the moment when the one before has
            // shrunk to nothing.
            var start = gone + i * step;
            // The key at 0 holds the number invisible until its start. It then pops up to 2.3,
            // settles at 2, shrinks slowly to 1.9 and vanishes in the last 90. For the number 2
            // the keys are at 0, 860, 990, 1080, 1470 and 1560.
            counting.Scale(
                number.Object, (0, 0), (start, 0), (start + 130, 2.3f), (start + 220, 2), (start + step - 90, 1.9f),
                (start + step, 0));
        }
        // Falls at 160 + 3 * 700 + 10 = 2270, just after the last number has gone at 2260. If the
        // step or the count of numbers changes, this moves along.
        counting.Call(gone + 3 * step + 10, offer, o => o.OnCountdownAnimationFinished);
        // The same field names the state below, so the behaviour and the animator data cannot
        // disagree about the name.
        offer.m_PurchaseAnimationName = "Count";
        offer.m_Animator = screen.Object.AddComponent<Animator>();
        offer.m_Animator.Data = m_Bundle.Add("minigame_continue_clips", new AnimatorData()
            .AddState("Wait", waiting.Finish())
            .AddState(offer.m_PurchaseAnimationName, counting.Finish()));
    }

    private void AddOutro()
    {
        const float width = 620, height = 620;
        var screen = Pane.Screen(ScenePaths.kMiniGameOutro.name!, build.Kit);
        var outro = screen.Object.AddComponent<MiniGameOutro>();
        screen.Dim(0.99f);
        screen.Middle("Hush", 2600, 1900).Fill("hush");
        // Rug, light, figure and panel all hang on this pane, so a single shift moves them as a
        // group.
        var stage = screen.Middle("Stage", screen.Size.X, screen.Size.Y);
        // Centres figure and panel together.
        stage.Hang(new Vector2(0.5f), new Vector2(110, 0));
        stage.Point("Light", FigureX, 600, 4.8f).Glow(0, 0);
        stage.Picture("host-rug", FigureX, 800, 1.5f);
        // Far to the left, at the same height of 800 as the figure's root, so the way there is
        // level.
        outro.m_OffscreenDestTransform = stage.Point("Away", -700, 800).Transform;
        outro.m_PimsyCharacter.outroCharacter = AddNell(stage);
        var panel = stage.Panel(new Rect(620, 180, width, height));
        outro.m_EarnedNode = panel.Layer("Earned").Object;
        var joy = panel.ConfettiRain(m_Bundle);
        // Under the earned node the confetti appears and disappears with it. It is switched on
        // itself, so that the node alone decides.
        joy.SetParent(outro.m_EarnedNode, keepWorld: false);
        joy.IsActive = true;
        outro.m_AwesomeText = panel.Title("Awesome!", Tone.Honey, 420);
        // The copy is taken before either label gets its text id, so that it does not bring along
        // the one for a win. Both titles stand in the same place.
        outro.m_NiceTryText = outro.m_AwesomeText.SceneObject.CopyUnder(outro.m_AwesomeText.SceneObject.Parent!)
            .GetComponent<Label>()!;
        Pane.Localize(outro.m_AwesomeText, "minigame:outro:won");
        Pane.Localize(outro.m_NiceTryText, "minigame:outro:lost");
        AddResult(outro, panel.Part("Result", new Rect(30, 62, width - 60, 414)));
        var streak = panel.Part("Streak", new Rect(width - 130, 90, 90, 90));
        streak.Picture("icon-burn", 45, 40, 1.6f);
        outro.m_StreaksEarnedText = streak.Label("3", TextStyle.On(Tone.Honey, 40), new Rect(0, 24, 90, 60));
        // Centred when only one is there.
        var buttons = panel.Part("Buttons", new Rect(20, 490, width - 40, 88));
        buttons.Line(gap: 20);
        // The buttons keep their own width of 280 instead of being stretched. Two of them and the
        // gap fill the row exactly: 280 + 20 + 280 = 580 = 620 - 40.
        buttons.Object.GetComponent<RowLayout>()!.ControlsWidth = false;
        outro.m_NiceTryButton = buttons.HoneyButton("Again", new Rect(0, 0, 280, 88));
        outro.m_NiceTryButton.SceneObject.Name = "Retry";
        outro.m_RetryText = outro.m_NiceTryButton.SceneObject.FindBelow<Label>(withInactive: true)!;
        outro.m_NiceTryButton.onTapped.Calls(outro, o => o.OnRetryButtonClicked);
        var go = buttons.GreenButton("Continue", new Rect(0, 0, 280, 88));
        go.SceneObject.Name = "Continue";
        outro.m_ContinueText = go.SceneObject.FindBelow<Label>(withInactive: true)!;
        go.onTapped.Calls(outro, o => o.OnContinueButtonClicked);
        screen.BackKey().Calls(outro, o => o.OnContinueButtonClicked);
        m_Bundle.AddScene(screen.Object.Name, screen.Object);
    }

    /// <summary>Adds the lines between title and buttons. Those that are hidden leave no gap.</summary>
    private static void AddResult(MiniGameOutro outro, Pane pane)
    {
        // The column sets the positions, so the parts below start at 0, 0 and just their sizes
        // count. They appear in the order in which they are added. Their heights add up to 400 of
        // the pane's 414, so a further line would need more room.
        pane.Object.AddComponent<ColumnLayout>().ChildAlignment = new Vector2(0.5f);
        outro.m_Icon = pane.Showpiece(140, 140);
        outro.m_TargetText = AddLine("14/12", TextStyle.Number with { Size = 64 }, 76);
        outro.m_NextText = AddLine("Next goal: 16", TextStyle.Body, 44);
        outro.m_PointsText = AddLine("Scoreboard: +86 points", TextStyle.Caption.Centred, 40);
        outro.m_WinsText = AddLine("Win 1 of 3 for 200", TextStyle.Body, 60);
        var steps = pane.Part("Steps", new Rect(0, 0, 400, 40));
        (outro.m_StepsNode, outro.m_Steps) = (steps.Object, MiniGameCards.AddSteps(steps, new Rect(0, 0, 400, 40)));

        Label AddLine(string text, TextStyle style, float height) =>
            pane.Label(text, style, new Rect(0, 0, pane.Size.X, height));
    }

    /// <summary>Nell wears the clothes that the player has chosen.</summary>
    private SceneObject AddNell(Pane stage)
    {
        var character = AddFigure(
            stage, build.Get<NellContent>(), NellContent.Idle, "ShoulderShrug", NellMovements.Cheering);
        // Also after a lost play.
        character.m_AnimNameWaitForResults = "CinematicWorried";
        var nell = character.SceneObject;
        // The component goes on the object that carries the skeleton, which is a child of the
        // figure's root.
        nell.FindBelow<SkeletonGraphic>(withInactive: true)!.SceneObject.AddComponent<ManualAvatarEquipsComponent>();
        return nell;
    }

    /// <summary>
    /// Builds a figure that can walk in and react to the result. The waiting animation starts out
    /// the same as the idle one; a caller may replace it afterwards, as AddNell does.
    /// </summary>
    private static LevelOutroCharacter AddFigure(
        Pane stage, PersonContent who, string idle, string whenLost, string whenWon)
    {
        // The root carries the character behaviour, and the body below it carries the skeleton and
        // the scale of 2.3. Positions set on the root are thus not scaled.
        var root = stage.Point("Figure", FigureX, 800);
        var figure = root.Point("Body", 0, 0, 2.3f).Object.AddComponent<SkeletonGraphic>();
        (figure.Data, figure.StartingAnimation, figure.StartingLoop, figure.TakesRays) = (who.Skeleton, idle, true, false);
        (who as GuestContent)?.Dress(figure.SceneObject);
        var character = root.Object.AddComponent<LevelOutroCharacter>();
        // Distance from the middle of the stage, as the destinations are not counted from its left
        // edge. On a stage 1280 wide it is 336 - 640 = -304 before conversion. The first
        // destination lies 24 further right than the second, so the figure goes a little past its
        // place and then steps back.
        var place = (FigureX - stage.Size.X / 2) * Pane.Unit;
        (character.m_OnscreenDest1X, character.m_OnscreenDest2X) = (place + 24, place);
        (character.m_OnscreenDest1XTime, character.m_OnscreenDest2XTime, character.m_OffscreenXTime) = (0.3f, 0.2f, 0.2f);
        character.m_AnimNameIdle = character.m_AnimNameWaitForResults = idle;
        (character.m_AnimNameShrug, character.m_AnimNameGotAllStars) = (whenLost, whenWon);
        return character;
    }

    /// <summary>Adds a window that unloads its scene when it closes.</summary>
    private static Pane<AnimatedModal> AddModal(Pane screen, AssetPath path, float width, float height)
    {
        var panel = screen.Modal("Modal", width, height);
        var modal = panel.Behaviour;
        (modal.m_AutoShow, modal.m_RemoveOnceHidden, modal.SceneObject.IsActive) = (true, true, true);
        // Tells the modal which scene to unload, so the path must be the one under which the
        // screen is added to the bundle.
        modal.m_ModalScenePath = new() { m_BundleName = path.bundle, m_SceneName = path.name };
        return panel;
    }
}
