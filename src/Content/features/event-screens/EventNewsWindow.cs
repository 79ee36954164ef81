using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Windows about a run of an event: a picture, a few words, a clock and a button.</summary>
internal sealed class EventNewsWindow(ContentBuild build, BundleDraft bundle)
{
    private const float Width = 760, Height = 600;

    public static Label WordOn(ButtonAdv button) => button.SceneObject.GetComponent<ButtonLook>()!.m_Text!;

    /// <param name="timeId">Text id of the words around the time.</param>
    public (TModal Modal, ButtonAdv Close) Add<TModal>(AssetPath path, string title, string text, Tone tone, string timeId)
        where TModal : AEventModal, new()
    {
        var screen = Pane.Screen(path.name!, build.Kit);
        var panel = screen.OpenWindow(Width, Height);
        var modal = screen.Object.AddComponent<TModal>();
        modal.m_Window = panel.Behaviour;
        modal.m_TitleText = panel.Title(title, tone, 500);
        modal.m_EventImage = panel.LatePicture(new Rect(40, 60, Width - 80, 250));
        modal.m_BodyText = panel.Label(text, TextStyle.Body, new Rect(60, 316, Width - 120, 100));
        modal.m_Timer = panel.Timer(new Rect(Width / 2 - 112, 420, 320, 44), timeId);
        var go = panel.GreenButton("Play", new Rect(Width / 2 - 160, Height - 116, 320, 84));
        go.onTapped.Calls(modal, m => m.OnActionButtonPressed);
        modal.m_ActionButtonText = WordOn(go);
        var close = panel.CloseButton();
        close.onTapped.Calls(modal, m => m.OnCloseButtonPressed);
        bundle.AddScene(screen.Object.Name, screen.Object);
        return (modal, close);
    }
}
