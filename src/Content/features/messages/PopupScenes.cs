/*
 * Builds the windows that can open over any scene and stores them in a bundle, some as scenes and
 * some as prefabs. The methods follow one path: make a screen, put the game's component on it,
 * fill a window, hand its labels and buttons to the component's fields, and add the result to the
 * bundle. The helpers at the end share the common window, the rows of buttons and the binding of
 * taps. Where LetAnswer is used, it comes last, when the screen has all its children.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Boxes over any scene: messages, questions, lost connection. Code sets their texts.</summary>
internal sealed class PopupScenes(Artwork art)
{
    /// <summary>Sorting order above everything else in the scene, but below scenes that open later.</summary>
    private const int OrderInScene = 100;

    private static readonly TextStyle s_Title = TextStyle.Headline with { Size = 36 };

    /// <summary>Details for a bug report, which players need not read.</summary>
    private static readonly TextStyle s_SmallPrint = TextStyle.Small.Centred.In(Palette.Plum.WithAlpha(0.6f));

    public void AddTo(BundleDraft bundle)
    {
        // The two messages differ only in name and sign. The name serves both for the screen and
        // as the key of the scene, so each needs its own.
        AddMessage(bundle, "GenericMessage", "icon-cloche");
        AddMessage(bundle, "SystemGenericMessage", "icon-gear");
        AddQuestion(bundle);
        AddAudioOptions(bundle);
    }

    public void AddConnectionDialog(BundleDraft bundle)
    {
        var screen = Pane.Screen("ConnectionErrorDialog", art);
        // One above the loading screen, because the connection can also fail while that is still
        // up.
        screen.Object.GetComponent<Canvas>()!.SortingOrder = LoadingScreen.Order + 1;
        var dialog = screen.Object.AddComponent<ConnectionErrorDialog>();
        var panel = screen.Window("Window", 500, 480, dim: 0.8f);
        dialog.m_RootToShow = panel.Behaviour;
        // The column stacks parts in the order in which they are added, so the order of the
        // statements below is the order on the screen.
        panel.Column(top: 26, side: 26, bottom: 24, gap: 8);
        panel.Slot("Picture", 448, 173).Fill("unplugged");
        dialog.titleText = panel.Paragraph("Connection lost", s_Title);
        dialog.subTitleText = panel.Paragraph("A seagull has pulled the plug.", TextStyle.Body);
        dialog.messageText = panel.Paragraph("Your progress is safe.", TextStyle.Body);

        (var retry, dialog.retryButtonText) = AddRetry(panel, dialog, d => d.OnRetryButtonPressed);
        // Takes the slot around the button, so that hiding it removes the whole row of 96 and not
        // just the 80 of the button.
        dialog.retryButton = retry.SceneObject.Parent!;
        (dialog.ignoreButtonText, dialog.restartButtonText) =
            AddWaysAround(panel, dialog, d => d.OnIgnoreButtonPressed, d => d.OnRestartButtonPressed);
        // At 70 and 42 the two lines are 28 apart, which is the height of a footnote, so they
        // touch but do not overlap.
        dialog.timestampText = AddFootnote(screen, panel.Behaviour, 70);
        dialog.debugMessageText = AddFootnote(screen, panel.Behaviour, 42);
        bundle.Add("Prefabs/ConnectionErrorDialog", LetAnswer(screen));
    }

    /// <summary>Adds the template of the window about a missing or damaged file.</summary>
    public void AddBundleError(BundleDraft bundle)
    {
        var screen = Pane.Screen("BundleError", art);
        screen.Object.GetComponent<Canvas>()!.SortingOrder = LoadingScreen.Order + 1;
        var view = screen.Object.AddComponent<BundleErrorView>();
        var panel = screen.Window("Window", 500, 420);
        view.m_ErrorRoot = panel.Behaviour;
        panel.Sign("icon-pot");
        // The top margin is 64 here and 26 in the connection dialog, which has no sign to leave
        // room for.
        panel.Column(top: 64, side: 26, bottom: 24, gap: 8);
        view.m_TitleText = panel.Paragraph("Something is missing", s_Title);
        view.m_MessageText = panel.Paragraph("A part of the game won’t open.", TextStyle.Body);
        (view.m_RetryButton, view.m_RetryText) = AddRetry(panel, view, v => v.Retry);
        (view.m_DismissText, view.m_RestartText) = AddWaysAround(panel, view, v => v.Dismiss, v => v.Restart);
        view.m_DebugStatusText = panel.Paragraph("", s_SmallPrint);
        bundle.Add("Prefabs/BundleError", LetAnswer(screen));
    }

    /// <summary>Adds a cup of coffee that shows while the server takes its time.</summary>
    public void AddWaiting(BundleDraft bundle)
    {
        var screen = Pane.Screen("NetworkInProgressModal", art);
        screen.Object.GetComponent<Canvas>()!.SortingOrder = OrderInScene;
        var all = screen.Layer("All");
        // Starts unseen, like the first pose of the fade below, so that nothing flashes up before
        // the animator runs.
        all.Dim(0.35f).Alpha = 0;
        var card = all.Middle("Card", 300, 240).Card(new Rect(0, 0, 300, 240));
        card.Light(new Rect(30, 10, 240, 160));
        // The rocking clip below turns it by 7 in 350, by 14 in 700 and by 7 in 350, so the pace
        // is even. It ends at 0, where it began, so the loop has no jump.
        var cup = card.Picture("dish-coffee", 150, 100).SceneObject;

        var modal = screen.Object.AddComponent<NetworkInProgressModal>();
        modal.m_LoadingText = card.Label("One moment…", TextStyle.Number, new Rect(24, 176, 252, 40));
        modal.m_Animator = screen.Object.AddComponent<Animator>();
        // The fade in leads to the waiting state, which loops, and the leaving state leads to the
        // end state. Nothing here leads from waiting to leaving, so the modal has to start that
        // itself. AddLayer must stay behind these states: the rocking added after it then runs in
        // a layer of its own, beside the fades.
        const string coming = "connection_screen_fade_in";
        modal.m_Animator.Data = bundle.Add("NetworkInProgressModal_clips", new AnimatorData()
            .AddState(coming, Clip().Fade(all.Object, (0, 0), (250, 1)).Finish())
            .AddState(NetworkInProgressModal.WaitingState, Clip().Fade(all.Object, (0, 1)).Finish(100), loops: true)
            .AddState(NetworkInProgressModal.LeavingState, Clip().Fade(all.Object, (0, 1), (200, 0)).Finish())
            .AddState(NetworkInProgressModal.EndState, Clip().Fade(all.Object, (0, 0)).Finish(100))
            .AtEnd(coming, NetworkInProgressModal.WaitingState)
            .AtEnd(NetworkInProgressModal.LeavingState, NetworkInProgressModal.EndState)
            .AddLayer()
            .AddState("rocking", Clip().Turn(cup, (0, 0), (350, 7), (1050, -7), (1400, 0)).Finish(), loops: true));
        bundle.Add("NetworkInProgressModal", screen.Object);

        // Clips are drafted from the object that has the animator. A clip with a single pose has
        // no length of its own, so the calls above give Finish one.
        ClipDraft Clip() => new(screen.Object);
    }

    /// <summary>Adds a line of details at the bottom of the screen, away from what players read.</summary>
    private static Label AddFootnote(Pane screen, WindowMotion window, float y)
    {
        const float width = 1400, height = 28;
        var line = screen.Part("Footnote", new Rect(0, 0, width, height));
        line.Hang(new Vector2(0.5f, 0), new Vector2(0, -y));
        // As a child of the window, the line comes and goes with it. With keepWorld off, the
        // position set by Hang is kept as it is and now counts from the new parent.
        line.Object.SetParent(window.SceneObject, keepWorld: false);
        return line.Label("", s_SmallPrint.In(Palette.Paper.WithAlpha(0.5f)), new Rect(0, 0, width, height));
    }

    private void AddMessage(BundleDraft bundle, string name, string icon)
    {
        var screen = Pane.Screen(name, art);
        var popup = screen.Object.AddComponent<GenericMessagePopup>();
        var panel = Window(screen, icon);
        popup.m_Window = panel.Behaviour;
        popup.title = panel.Paragraph("The kitchen is ready", s_Title);
        popup.message = panel.Paragraph("See you at the counter!", TextStyle.Body);
        var slot = panel.Slot("Button", 290, 100);
        popup.m_Button = slot.Object;
        popup.buttonText = Bind(slot.GreenButton("OK", new Rect(0, 12, 290, 80)), popup, p => p.OnButtonPressed);
        bundle.AddScene(name, LetAnswer(screen));
    }

    private void AddQuestion(BundleDraft bundle)
    {
        var screen = Pane.Screen("GenericConfirmation", art);
        var popup = screen.Object.AddComponent<GenericConfirmationPopup>();
        var panel = Window(screen, "icon-smile");
        popup.m_Window = panel.Behaviour;
        popup.m_ConfirmTitleText = panel.Paragraph("Leaving so soon?", s_Title);
        popup.m_ConfirmDescText = panel.Paragraph("Do you want to close the game?", TextStyle.Body);
        var buttons = panel.Slot("Buttons", 404, 100);
        popup.m_ConfirmNoText = Bind(
            buttons.CreamButton("No", new Rect(0, 17, 160, 70)), popup, p => p.OnNoButtonPressed);
        popup.m_ConfirmYesText = Bind(
            buttons.GreenButton("Yes", new Rect(182, 12, 222, 80)), popup, p => p.OnYesButtonPressed);
        // Second row for questions where Yes means leaving. The larger green button on the right
        // is then No, while Yes turns coral. Both rows call the same two methods, so the answer
        // does not depend on the row shown. This one starts inactive, so that only one row shows.
        // In each, 160 and 222 with a gap of 22 make up the 404.
        var leaving = panel.Slot("Buttons to leave", 404, 100);
        popup.m_LeaveYesText = Bind(
            leaving.CoralButton("Yes", new Rect(0, 17, 160, 70)), popup, p => p.OnYesButtonPressed);
        popup.m_LeaveNoText = Bind(
            leaving.GreenButton("No", new Rect(182, 12, 222, 80)), popup, p => p.OnNoButtonPressed);
        (popup.m_Buttons, popup.m_ButtonsToLeave, leaving.Object.IsActive) = (buttons.Object, leaving.Object, false);
        bundle.AddScene("GenericConfirmation", LetAnswer(screen));
    }

    private void AddAudioOptions(BundleDraft bundle)
    {
        var screen = Pane.Screen("AudioOptions", art);
        var options = screen.Object.AddComponent<AudioOptionsModal>();
        // Opened without the column of Window, because the two switches stand at fixed heights, 90
        // apart.
        var panel = screen.OpenWindow(480, 276);
        panel.Sign("icon-sound");
        panel.CloseButton().Clicked.Calls(options, o => o.OnCloseButtonPressed);
        // The back button of the device calls the same method as the close button, so both ways
        // out end alike.
        screen.Object.AddComponent<AndroidBackButtonHandler>().onBackButtonTapped
            .Calls(options, o => o.OnCloseButtonPressed);
        options.m_Window = panel.Behaviour;
        options.m_SfxCheckbox = panel.SwitchLine("icon-sound", "SettingsMenu:Sound", 76);
        options.m_MusicCheckBox = panel.SwitchLine("icon-music", "SettingsMenu:Music", 166);
        bundle.AddScene(ScenePaths.kAudioOptions.name!, screen.Object);
    }

    /// <summary>Keeps the buttons usable while a tutorial blocks other taps.</summary>
    private static SceneObject LetAnswer(Pane screen)
    {
        // Reaches only the children that exist at this moment, so anything added to the screen
        // later would stay in its own layer.
        RenderLayers.SetLayerRecursively(screen.Object, ObjectLayers.Named("System"));
        return screen.Object;
    }

    /// <summary>
    /// Common window of messages and questions. Its side margins leave 420 of the 500, which is
    /// enough for the rows of 404 in AddQuestion.
    /// </summary>
    private static Pane<WindowMotion> Window(Pane screen, string icon)
    {
        var panel = screen.OpenWindow(500, 260);
        panel.Sign(icon);
        panel.Column(top: 64, side: 40, bottom: 24, gap: 12);
        return panel;
    }

    private static (Button Button, Label Text) AddRetry<T>(Pane panel, T dialog, Func<T, Action> method)
        where T : Component
    {
        // Returns the button besides its label, because the callers also store the button, or the
        // slot around it.
        var button = panel.Slot("Retry", 300, 96).GreenButton("Try again", new Rect(0, 10, 300, 80));
        return (button, Bind(button, dialog, method));
    }

    /// <summary>
    /// Both results are labels, so the compiler would not notice a caller that takes them in the
    /// wrong order: ignore comes first, then restart. Two buttons of 200 and a gap of 20 fill the
    /// 420 of the slot.
    /// </summary>
    private static (Label Ignore, Label Restart) AddWaysAround<T>(
        Pane panel, T dialog, Func<T, Action> ignore, Func<T, Action> restart) where T : Component
    {
        var others = panel.Slot("Others", 420, 78);
        return (
            Bind(others.CreamButton("Later", new Rect(0, 6, 200, 62)), dialog, ignore),
            Bind(others.HoneyButton("Restart", new Rect(220, 6, 200, 62)), dialog, restart));
    }

    /// <returns>Label of the button.</returns>
    private static Label Bind<T>(ButtonAdv button, T popup, Func<T, Action> method) where T : Component
    {
        // The function picks a method of the popup without calling it, as in p =>
        // p.OnButtonPressed; the call happens on a tap.
        button.onTapped.Calls(popup, method);
        // Also finds a label that is inactive. A button without any label would give null here, in
        // spite of the mark.
        return button.SceneObject.FindBelow<Label>(withInactive: true)!;
    }
}
