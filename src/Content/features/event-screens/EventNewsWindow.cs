using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Windows about a run of an event: a picture, a few words, a clock and a button.</summary>
internal sealed class EventNewsWindow(ContentBuild build, BundleDraft bundle)
{
    private const float Width = 760, Height = 600;

    public static Label WordOn(ButtonAdv button) => button.SceneObject.GetComponent<ButtonLook>()!.m_Text!;

    /// <param name="timeId">Text id of the words around the time.</param>
    /// <param name="host">Stands beside the window.</param>
    public (TModal Modal, ButtonAdv Close) Add<TModal>(
        AssetPath path, string title, string text, Tone tone, string timeId, PersonContent host)
        where TModal : AEventModal, new()
    {
        var screen = Pane.Screen(path.name!, build.Kit);
        var panel = screen.OpenWindow(Width, Height);
        var modal = screen.Object.AddComponent<TModal>();
        modal.m_Window = panel.Behaviour;
        modal.m_TitleText = panel.Title(title, tone, 500);
        var close = panel.CloseButton();
        close.onTapped.Calls(modal, m => m.OnCloseButtonPressed);
        panel.Host(host, TalkMovements.Listen);
        panel.Column();
        modal.m_EventImage = panel.Showpiece(Width - 96, 290);
        modal.m_BodyText = panel.Paragraph(text, TextStyle.Body);
        modal.m_Timer = panel.ColumnTimer(290, timeId);
        var go = panel.ColumnButton("Play");
        go.onTapped.Calls(modal, m => m.OnActionButtonPressed);
        modal.m_ActionButtonText = WordOn(go);
        bundle.AddScene(screen.Object.Name, screen.Object);
        return (modal, close);
    }
}
