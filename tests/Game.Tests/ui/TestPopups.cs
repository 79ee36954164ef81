/*
 * Builds popups from bare boxes and labels, and drives them with scripted input. Each scene starts
 * with a canvas and its popup component; AddWindow comes next, since labels and buttons are put on
 * the panel that it makes, and Complete finishes the draft. Tap waits for opening windows, looks
 * up the button and hands a script line to Play, which runs the host for some frames so that the
 * effects can be seen. State is read from Runtime, so a running host is needed.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>Minimal scenes for popups, and taps on them.</summary>
internal static class TestPopups
{
    /// <summary>
    /// Built anew at each reading, so that no two tests share objects; read it once and keep the
    /// result.
    /// </summary>
    public static SceneObject ConnectionDialog
    {
        get
        {
            var canvas = CanvasDraft.Make("ConnectionErrorDialog", order: 100);
            var dialog = canvas.AddComponent<ConnectionErrorDialog>();
            dialog.m_RootToShow = AddWindow(canvas);
            // Hidden until the dialog itself decides to show it.
            dialog.m_RootToShow.SceneObject.IsActive = false;
            // The dialog keeps this button in a field, while the other two are reached only
            // through their click handlers.
            dialog.retryButton = AddButton(dialog.m_RootToShow, "Retry", 0, dialog, d => d.OnRetryButtonPressed);
            AddButton(dialog.m_RootToShow, "Restart", -150, dialog, d => d.OnRestartButtonPressed);
            AddButton(dialog.m_RootToShow, "Later", 150, dialog, d => d.OnIgnoreButtonPressed);
            return canvas.Complete();
        }
    }

    public static SceneObject BundleError
    {
        get
        {
            var canvas = CanvasDraft.Make("BundleError", order: 100);
            var view = canvas.AddComponent<BundleErrorView>();
            view.m_ErrorRoot = AddWindow(canvas);
            view.m_ErrorRoot.SceneObject.IsActive = false;
            AddButton(view.m_ErrorRoot, "Retry", 0, view, v => v.Retry);
            AddButton(view.m_ErrorRoot, "Later", 150, view, v => v.Dismiss);
            return canvas.Complete();
        }
    }

    /// <summary>Title of the open message or question; empty when there is none.</summary>
    public static string ShownTitle
    {
        get
        {
            var message = Runtime.Scenes.Find<GenericMessagePopup>();
            var question = Runtime.Scenes.Find<GenericConfirmationPopup>();
            // A question takes precedence when both kinds are open.
            return question != null ? question.m_ConfirmTitleText.Text : message != null ? message.title.Text : "";
        }
    }

    public static void AddTo(BundleDraft bundle)
    {
        bundle.AddScene("GenericMessage", MakeMessage());
        // Made by a second call, because the two scenes must not share their objects.
        bundle.AddScene("SystemGenericMessage", MakeMessage());
        bundle.AddScene("GenericConfirmation", MakeQuestion());
    }

    /// <summary>Each of its states takes a fifth of a second.</summary>
    public static void AddWaiting(BundleDraft bundle)
    {
        var canvas = CanvasDraft.Make("NetworkInProgressModal");
        var modal = canvas.AddComponent<NetworkInProgressModal>();
        modal.m_Animator = canvas.AddComponent<Animator>();
        // One clip of 200 ms serves all four states, as only their length matters.
        var clip = new ClipDraft(canvas).Finish(200);
        // "coming" runs on into waiting, which loops, and leaving runs on into the end. No link
        // leads from waiting to leaving, so the modal has to start that step itself.
        modal.m_Animator.Data = bundle.Add("clips", new AnimatorData()
            .AddState("coming", clip)
            .AddState(NetworkInProgressModal.WaitingState, clip, loops: true)
            .AddState(NetworkInProgressModal.LeavingState, clip)
            .AddState(NetworkInProgressModal.EndState, clip)
            .AtEnd("coming", NetworkInProgressModal.WaitingState)
            .AtEnd(NetworkInProgressModal.LeavingState, NetworkInProgressModal.EndState));
        bundle.Add("NetworkInProgressModal", canvas.Complete());
    }

    /// <summary>Waits for the button, taps it, and waits until all animations have ended.</summary>
    public static void Tap(string button, int frames = 15)
    {
        // A window that is not closing and still has its cover active is in motion, and the cover
        // would catch the tap. Closing windows are not waited for.
        while (Runtime.Scenes.FindAll<WindowMotion>()
            .Exists(window => window is { IsClosing: false, m_Cover.IsActive: true }))
            Runtime.Host.Step();
        // Looked up only after the wait, when the panel has come to rest.
        var place = PlaceOf(button);
        Play($"tap {place.X} {place.Y}", frames);
    }

    public static void PressEscape() => Play("key Escape", frames: 15);

    /// <summary>
    /// Of several buttons with this name the last one found is taken. There has to be at least one,
    /// as Last throws on an empty sequence.
    /// </summary>
    public static Vector2 PlaceOf(string button) =>
        CanvasDraft.PlaceOf(Runtime.Scenes.FindAll<Button>().Last(found => found.SceneObject.Name == button));

    public static void Play(string step, int frames)
    {
        // Input waits until the scene manager has noticed the scene on top.
        while (SceneManager.Instance.IsTopSceneUnnoticed)
            Runtime.Host.Step();
        new InputScript([step]).Play(Runtime.Host);
        // Stops early when the input has ended the host, which then has no more frames to run.
        for (var i = 0; i < frames && !Runtime.Host.HasEnded; i++)
            Runtime.Host.Step();
    }

    private static SceneObject MakeMessage()
    {
        var canvas = CanvasDraft.Make("popup");
        var popup = canvas.AddComponent<GenericMessagePopup>();
        popup.m_Window = AddWindow(canvas);
        popup.title = AddLabel(popup.m_Window);
        popup.message = AddLabel(popup.m_Window);
        // The popup needs the button object itself as well as its click handler.
        popup.m_Button = AddButton(popup.m_Window, "OK", 0, popup, p => p.OnButtonPressed);
        popup.buttonText = AddLabel(popup.m_Window);
        return canvas.Complete();
    }

    private static SceneObject MakeQuestion()
    {
        var canvas = CanvasDraft.Make("popup");
        var popup = canvas.AddComponent<GenericConfirmationPopup>();
        popup.m_Window = AddWindow(canvas);
        popup.m_ConfirmTitleText = AddLabel(popup.m_Window);
        popup.m_ConfirmDescText = AddLabel(popup.m_Window);
        popup.m_ConfirmYesText = AddLabel(popup.m_Window);
        popup.m_ConfirmNoText = AddLabel(popup.m_Window);
        // Yes and No lie 300 apart and are 100 wide, so a tap on one cannot meet the other.
        AddButton(popup.m_Window, "Yes", 150, popup, p => p.OnYesButtonPressed);
        AddButton(popup.m_Window, "No", -150, popup, p => p.OnNoButtonPressed);
        return canvas.Complete();
    }

    private static WindowMotion AddWindow(SceneObject canvas)
    {
        // Window and cover are 2000 wide, enough to lie over the boxes of the popup.
        var all = CanvasDraft.Box(canvas, "Window", size: 2000);
        var window = all.AddComponent<WindowMotion>();
        window.m_All = all.AddComponent<CanvasGroup>();
        window.m_Panel = (CanvasTransform)SceneObject.Draft("Panel", all).Transform;
        window.m_Cover = CanvasDraft.Box(all, "Cover", size: 2000);
        // Tap reads an active cover as a window in motion, so it starts switched off.
        window.m_Cover.IsActive = false;
        return window;
    }

    private static Label AddLabel(WindowMotion window)
    {
        var label = SceneObject.Draft("Label", window.m_Panel.SceneObject).AddComponent<Label>();
        // Labels lie in the middle of the panel, as does a button at 0; if they took rays, they
        // could catch its taps.
        label.TakesRays = false;
        return label;
    }

    /// <summary>
    /// Takes the method as a function of the popup, so that the click is tied to a component and
    /// one of its methods and not to a closure.
    /// </summary>
    private static SceneObject AddButton<T>(
        WindowMotion window, string name, float x, T popup, Func<T, Action> method) where T : Component
    {
        var made = CanvasDraft.Box(window.m_Panel.SceneObject, name, x);
        made.AddComponent<Button>().Clicked.Calls(popup, method);
        return made;
    }
}
