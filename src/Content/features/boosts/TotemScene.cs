/*
 * Builds the window that tells the player about a totem with free shifts and saves it as a scene
 * under the path's bundle and name. Add creates the panel from top to bottom and gives the modal a
 * reference to each part it has to change or listen to: title, banner, description, time, the line
 * for expired time, and both buttons.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Window about a totem that has started or run out.</summary>
internal sealed class TotemScene(ContentBuild build)
{
    private const float Width = 560, Height = 600, Side = 40;

    public void Add()
    {
        var path = ScenePaths.kTotemModal;
        var screen = Pane.Screen(path.name!, build.Kit);
        var modal = screen.Object.AddComponent<TotemModal>();
        var all = screen.Layer("All");
        all.Dim(0.5f);
        var panel = all.Middle("Panel", Width, Height).Panel(new Rect(0, 0, Width, Height));
        modal.m_Panel = panel.Transform;
        panel.HostNell(build, "icon-energy", 1.7f);
        modal.m_TitleLabel = panel.Title("Free Shifts", Tone.Teal, 380);
        modal.m_CloseButton = panel.CloseButton();
        modal.m_Banner = panel.With(build.Art("boosts")).Picture("totem-banner-free", Width / 2, 150);
        modal.m_DescLabel = panel.Label(
            "No shift costs energy!", TextStyle.Body,
            new Rect(Side, 252, Width - 2 * Side, 96));

        // Centred: 280 - 110 = 170 on the left and, after 220, 170 on the right. It ends at 422,
        // just above the expired line at 426.
        var time = panel.Part("Time", new Rect(Width / 2 - 110, 366, 220, 56));
        time.Fill("trough");
        time.Picture("icon-clock", 8, 26, 1.1f);
        modal.m_TimeLabel = time.Label("29:54", TextStyle.Number with { Size = 30 }, new Rect(36, 2, 170, 50));
        modal.m_TimesUpLabel = panel.Label(
            "Time’s up", TextStyle.Number.In(Colour.Parse("#D8453F")), new Rect(Side, 426, Width - 2 * Side, 34));

        var ok = panel.GreenButton("OK", new Rect(150, 474, Width - 300, 80));
        Pane.Localize(ok, "GenericMessage:Button:Ok");
        modal.m_OKButton = ok;
        build.Bundle(path.bundle!).AddScene(path.name!, screen.Object);
    }
}
