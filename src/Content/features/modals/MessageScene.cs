using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Message with a picture, two paragraphs and one button.</summary>
internal sealed class MessageScene(ContentBuild build)
{
    public void Add()
    {
        const float width = 680, height = 760;
        var path = ScenePaths.kGenericSystemModal;
        var screen = Pane.Screen(path.name!, build.Kit);
        var modal = screen.Object.AddComponent<GenericSystemModal>();
        var panel = ModalsContent.AddPanel(screen, width, height, out modal.m_Motion);
        var card = panel.Card(new Rect(34, 66, width - 68, height - 216));
        modal.m_BackgroundTintImage = card.Object.FindBelow<Image>(withInactive: true)!;
        var frame = panel.Tray(new Rect(60, 92, width - 120, 320));
        modal.m_BannerImage = frame.Object.FindBelow<Image>(withInactive: true)!;
        modal.m_MainImage = frame.Part("Picture", new Rect(14, 14, width - 148, 292)).Object.AddComponent<Image>();
        (modal.m_MainImage.KeepsAspect, modal.m_MainImage.TakesRays, modal.m_MainImage.IsEnabled) = (true, false, false);
        modal.m_TitleText = panel.Title("The town has grown", Tone.Teal, 500);
        modal.m_DescriptionText1 = panel.Label(
            "Letters, goals and more wait for you.", TextStyle.Body, new Rect(64, 418, width - 128, 100));
        modal.m_DescriptionText2 =
            panel.Label("Have a look around!", TextStyle.Body, new Rect(64, 518, width - 128, 70));
        modal.m_Timer = panel.Timer(new Rect(width - 240, 106, 170, 44));
        var go = panel.GreenButton("Go", new Rect(170, height - 122, width - 340, 90));
        go.onTapped.Calls(modal, m => m.OnDeeplinkButtonPressed);
        modal.m_DeeplinkLabel = go.SceneObject.FindBelow<Label>(withInactive: true)!;
        var close = panel.CloseButton();
        close.onTapped.Calls(modal, m => m.OnDismissButtonPressed);
        modal.m_CloseButton = close.SceneObject;
        build.Bundle(path.bundle!).AddScene(path.name!, screen.Object);
    }
}
