/*
 * Builds the scene of the general system window and adds it to the bundle that its path names. The
 * panel and its falling motion come from ModalsContent.AddPanel; the rest fills the fields of
 * GenericSystemModal and connects its two buttons.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Message with a picture, two paragraphs and one button.</summary>
internal sealed class MessageScene(ContentBuild build)
{
    public void Add()
    {
        const float width = 680, inside = width - 96, height = 380;
        var path = ScenePaths.kGenericSystemModal;
        var screen = Pane.Screen(path.name!, build.Kit);
        var modal = screen.Object.AddComponent<GenericSystemModal>();
        var panel = ModalsContent.AddPanel(screen, width, 760, out modal.m_Motion);
        // The panel holds nothing but its fill so far, so the search finds the background. Once
        // more images are added it could find another.
        modal.m_BackgroundTintImage = panel.Object.FindBelow<Image>(withInactive: true)!;
        modal.m_TitleText = panel.Title("The town has grown", Tone.Teal, 500);
        var close = panel.CloseButton();
        close.onTapped.Calls(modal, m => m.OnDismissButtonPressed);
        modal.m_CloseButton = close.SceneObject;

        // From here on, parts are stacked downwards in the order of the calls.
        panel.Column(top: 60);
        var banner = panel.Slot("Banner", inside, height);
        modal.m_Banner = banner.Object;
        var frame = banner.Tray(new Rect(0, 0, inside, height));
        // Taken before light and picture are added, for the same reason as the background above.
        modal.m_BannerImage = frame.Object.FindBelow<Image>(withInactive: true)!;
        frame.Light(new Rect(0, -30, inside, height + 60));
        // Reaches 5 beyond the tray on each side and so covers its edge. The image starts
        // disabled.
        modal.m_MainImage = frame.Part("Picture", new Rect(-5, -5, inside + 10, height + 10)).Object.AddComponent<Image>();
        (modal.m_MainImage.KeepsAspect, modal.m_MainImage.TakesRays, modal.m_MainImage.IsEnabled) = (true, false, false);
        modal.m_DescriptionText1 = panel.Paragraph("Letters, goals and more wait for you.", TextStyle.Body);
        modal.m_DescriptionText2 = panel.Paragraph("Have a look around!", TextStyle.Body);
        modal.m_Timer = panel.ColumnTimer(250);
        var go = panel.ColumnButton("Go");
        go.onTapped.Calls(modal, m => m.OnDeeplinkButtonPressed);
        modal.m_DeeplinkLabel = go.SceneObject.FindBelow<Label>(withInactive: true)!;
        build.Bundle(path.bundle!).AddScene(path.name!, screen.Object);
    }
}
