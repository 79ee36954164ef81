using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal partial class Pane
{
    /// <summary>Tint of scenery at night.</summary>
    private static readonly Colour s_Moonlight = Colour.Parse("#6A62B0");

    private bool m_HasAwning;

    /// <summary>
    /// Window in the centre of the screen that blocks everything behind it. The pane is its panel, and its behaviour
    /// opens and closes it.
    /// </summary>
    public Pane<WindowMotion> Window(string name, float width, float height, float dim = 0.55f)
    {
        var all = Layer(name);
        all.Object.IsActive = false;
        var group = all.Dim(dim);
        var panel = all.Middle("Panel", width, height);
        panel.Fill("panel");
        var window = all.Object.AddComponent<WindowMotion>();
        window.m_All = group;
        window.m_Panel = panel.Transform;
        window.m_Cover = all.Layer("Cover").Object;
        window.m_Cover.AddComponent<TouchArea>();
        window.m_Cover.IsActive = false;
        return new Pane<WindowMotion>(panel, window);
    }

    /// <summary>Window with a screen of its own, open from the start.</summary>
    public Pane<WindowMotion> OpenWindow(float width, float height)
    {
        var panel = Window("Window", width, height);
        panel.Behaviour.SceneObject.IsActive = true;
        return panel;
    }

    /// <summary>Window as a part of a screen, which code shows and hides as an <see cref="AnimatedModal"/>.</summary>
    /// <returns>Panel of the modal. Its parent is the modal, which starts inactive.</returns>
    public Pane<AnimatedModal> Modal(string name, float width, float height)
    {
        const float beyond = 600;
        var all = Layer(name);
        all.Dim(0.55f);
        // Large enough to cover the screen while the modal moves.
        var shade = (CanvasTransform)all.Object.FindChild("Shade")!.Transform;
        shade.SizeDelta = new Vector2(beyond * Unit);
        var panel = all.Middle(ModalMotions.Panel, width, height);
        panel.Fill("panel");
        var modal = all.Object.AddComponent<AnimatedModal>();
        modal.m_Animator = all.Object.AddComponent<Animator>();
        modal.m_Animator.Data = ModalMotions.Data;
        (modal.m_AutoShow, modal.m_ShowAnimName, modal.m_HideAnimName) =
            (false, ModalMotions.Showing, ModalMotions.Hiding);
        all.Object.IsActive = false;
        return new Pane<AnimatedModal>(panel, modal);
    }

    /// <summary>Darkens everything behind this pane. A click on it does the same as the close button.</summary>
    /// <returns>Controls the opacity of the pane and its shade.</returns>
    public CanvasGroup Dim(float opacity)
    {
        var sheet = Layer("Shade").Object.AddComponent<Image>();
        sheet.Colour = Palette.Ink.WithAlpha(opacity);
        var shade = sheet.SceneObject.AddComponent<WindowShade>();
        (shade.m_Sheet, shade.m_Group, shade.m_Opacity) = (sheet, Object.AddComponent<CanvasGroup>(), opacity);
        return shade.m_Group;
    }

    /// <summary>Event of the back key, which this screen handles while it is open.</summary>
    public EventList BackKey()
    {
        var handler = Object.AddComponent<AndroidBackButtonHandler>();
        handler.m_KeepsKey = true;
        return handler.onBackButtonTapped;
    }

    /// <summary>Fades the pane out while another scene covers its own.</summary>
    /// <param name="staysBelowRewards">See <see cref="CanvasFocusFader.m_StaysBelowRewards"/>.</param>
    public CanvasFocusFader FadeWhenCovered(bool staysBelowRewards = false)
    {
        var fader = Object.AddComponent<CanvasFocusFader>();
        fader.m_StaysBelowRewards = staysBelowRewards;
        (fader.m_Canvas, fader.m_CanvasGroup) = (Object.AddComponent<Canvas>(), Object.AddComponent<CanvasGroup>());
        (fader.m_FadeInOutTime, fader.m_FadeInDelay, fader.m_FadeOutDelay) = (0.12f, 0, 0);
        return fader;
    }

    /// <summary>
    /// Animates a layer whenever it appears. A <see cref="ScreenTransitionTypeSetter"/> above it can select another
    /// animation.
    /// </summary>
    public ScreenTransitionAnimator ComesIn(ScreenTransitionAnimator.SequenceType sequence)
    {
        Object.AddComponent<CanvasGroup>();
        var transition = Object.AddComponent<ScreenTransitionAnimator>();
        transition.m_Animator = Object.AddComponent<Animator>();
        transition.m_Animator.Data = ScreenTransitions.Data;
        transition.m_IntroSequence = sequence;
        return transition;
    }

    /// <summary>Paper background of a window.</summary>
    public Pane Panel(Rect place) => Furnished("Panel", place, "panel");

    /// <summary>Lower and plainer than a panel, for a part of a screen.</summary>
    public Pane Card(Rect place) => Furnished("Card", place, "card");

    /// <summary>Groups related things on a panel.</summary>
    public Pane Tray(Rect place) => Furnished("Tray", place, "tray");

    /// <summary>Quay by the sea, with a floor of 78, on which figures or a large thing stand in soft light.</summary>
    public Pane Stage(Rect place, bool isNight = false)
    {
        const float water = 94;
        var stage = Part("Stage", place);
        // Clouds and boat stay within the frame of a low one.
        var size = Math.Min(1, place.Height / 200);
        Image[] scenery =
        [
            stage.Fill("stage"),
            stage.Picture("stage-cloud", place.Width * 0.17f, Math.Min(58, place.Height * 0.3f), 0.8f * size),
            stage.Picture("stage-cloud", place.Width * 0.86f, Math.Min(84, place.Height * 0.36f), 0.56f * size),
            stage.Picture("stage-boat", place.Width * 0.84f, place.Height - water, 0.86f * size),
        ];
        if (isNight)
        {
            foreach (var image in scenery)
                image.Colour = s_Moonlight;
        }
        stage.Light(new Rect(place.Width * 0.1f, 10, place.Width * 0.8f, place.Height - 50));
        return stage;
    }

    /// <summary>Line of a list on a panel, 44 high.</summary>
    public Pane Row(Rect place) => Furnished("Row", place, "row");

    /// <summary>Adds the awning of level windows. Add the title afterwards, so that it is in front.</summary>
    public void Awning()
    {
        const float height = 60;
        var drawn = KitDrawings.Nearest(KitDrawings.AwningWidths, Size.X);
        Furnished("Awning", new Rect(0, 0, Size.X, height), $"awning-{drawn}");
        m_HasAwning = true;
    }

    /// <summary>Title of a window, on a plate over its upper edge.</summary>
    public Label Title(string text, Tone? tone = null, float width = 280)
    {
        const float height = 70;
        tone ??= Tone.Teal;
        var place = new Rect((Size.X - width) / 2, m_HasAwning ? -42 : -33, width, height);
        var plate = Furnished("Title", place, $"plate-{tone.Name}");
        return plate.Label(text, TextStyle.TitleOn(tone, 40), plate.Room(air: 20));
    }

    /// <summary>Icon on a round sign over the upper edge, for windows with a single message.</summary>
    public void Sign(string icon)
    {
        Picture("sign", Size.X / 2, 0);
        Picture(icon, Size.X / 2, 1, 1.5f);
    }

    /// <summary>Ribbon across the top of windows with rewards.</summary>
    public Label Ribbon(string text, float top = 30)
    {
        const float overhang = 10, height = 72;
        var ribbon = Furnished("Ribbon", new Rect(overhang, top, Size.X - 2 * overhang, height), "ribbon");
        // The ribbon is higher in the middle.
        return ribbon.Label(text, TextStyle.TitleOn(Tone.Coral, 44), ribbon.Room(air: 24, sink: -4));
    }

    /// <summary>Rectangle in one colour, as a background for text on scenery.</summary>
    public Pane Shade(Rect place, Colour colour)
    {
        var made = Part("Shade", place);
        made.Fill("sheet").Colour = colour;
        return made;
    }

    /// <summary>Tabs on the upper edge of a card. One is selected, the first by default.</summary>
    public Toggle[] Tabs(params ReadOnlySpan<string> names)
    {
        const float start = 20, width = 140, way = 150;
        var tabs = new Toggle[names.Length];
        for (var i = 0; i < names.Length; i++)
        {
            var tab = Part(names[i], new Rect(start + i * way, -50, width, 50));
            var open = tab.AddLooks(names[i]).Open.SceneObject.Parent!;
            tabs[i] = tab.AsToggle(open, isChecked: i == 0);
        }
        OneOf(tabs);
        return tabs;
    }

    private Pane Furnished(string name, Rect place, string drawing)
    {
        var made = Part(name, place);
        made.Fill(drawing);
        return made;
    }
}
