/*
 * Builds the scene "GalleryReactions", in which components react to something else: text ids,
 * button presses, audio settings, an animation event or the screen on top. Add makes the camera,
 * the sky and a page with four panels, and each helper fills one panel on its own, with no state
 * shared between them. The buoy stands in the world outside the canvas, so it is passed to the
 * bundle as a root next to the screen.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Components that follow something else: another button, a figure, the language, or a screen on top.
/// </summary>
internal sealed class GalleryReactionsScene(BundleDraft bundle, Artwork kit, SkeletonData buoy)
{
    /// <summary>
    /// Asset names in "bundle_icons", not sprites of the kit. AddScreens lists them twice to fill
    /// four cells.
    /// </summary>
    private static readonly string[] s_Icons = ["nip_project_point_1", "stars_nip1"];

    public void Add()
    {
        var camera = GalleryThings.MakeCamera(Palette.Cream);
        var sky = SceneObject.Draft("Sky");
        sky.Show(kit.SpriteOf("backdrop"), order: 0);
        sky.AddComponent<SetSpriteToFullScreen>();

        var screen = Pane.Screen("GalleryReactions", kit);
        screen.Object.AddComponent<Bootstrapped>();
        var page = screen.Middle("Page", 1600, 1000);
        AddWords(page.Panel(new Rect(40, 70, 740, 380)));
        AddButtons(page.Panel(new Rect(820, 70, 740, 380)));
        AddSounds(page.Panel(new Rect(40, 540, 740, 180)));
        AddScreens(page.Panel(new Rect(820, 540, 740, 400)));
        screen.LetButtonsBeHeard();
        bundle.AddScene("GalleryReactions", camera, sky, MakeBuoy(), screen.Object);
    }

    /// <summary>The last two stay centred, however long their text is.</summary>
    private static void AddWords(Pane panel)
    {
        panel.Title("Words");
        var word = panel.Object.AddComponent<StringSetterRichText>();
        (word.m_LocId, word.m_LocalizedText) =
            ("Gallery:Links:Settings", panel.Label("", TextStyle.Headline, new Rect(30, 50, 680, 50)));
        // The format and its two placeholders are all given as text ids, so the whole sentence can
        // follow the language. The label starts empty and is filled by the component.
        var sentence = panel.Object.AddComponent<StringFormatter>();
        (sentence.m_FormatLocId, sentence.m_PlaceholderLocIds) =
            ("Gallery:Choice", ["Gallery:Links:Page", "Gallery:Links:Settings"]);
        sentence.m_FormattedText = panel.Label("", TextStyle.Body, new Rect(30, 120, 680, 60));

        // Drafted at 0 and 160, the two pictures have their middle 80 to the right of this point,
        // which leaves the centring something to correct.
        var pair = panel.Point("Pair", 370, 270);
        var centred = pair.Object.AddComponent<NodeCenterer>();
        (centred.m_AutoCenter, centred.m_SubRects) =
            (true, [pair.Picture("icon-smile", 0, 0, 1.4f).SceneObject, pair.Picture("icon-gift", 160, 0, 1.4f).SceneObject]);
    }

    /// <summary>One button presses two others. Each shows its dish, and the clock makes room for the cake.</summary>
    private static void AddButtons(Pane panel)
    {
        panel.Title("Buttons");
        var soup = panel.Tile(new Rect(60, 210, 120, 120), "dish-soup").Object;
        var cake = panel.Tile(new Rect(220, 210, 120, 120), "dish-cake").Object;
        // Soup starts visible and cake hidden. Each swap button shows one and hides the other, so
        // just one of them is visible at a time.
        cake.IsActive = false;
        var both = panel.GreenButton("Both", new Rect(30, 70, 210, 70));
        var clicker = both.SceneObject.AddComponent<DelayedButtonClicker>();
        clicker.m_SourceButton = both;
        // After a press on "Both", the cake appears at 0.3 seconds and the soup returns at 1.5, so
        // the cake stays for 1.2 seconds. Both times count from the start, not from the step
        // before.
        clicker.m_Schedule =
        [
            new() { target = Swap("Cake", 260, cake, soup), secondsSinceStart = 0.3f },
            new() { target = Swap("Soup", 490, soup, cake), secondsSinceStart = 1.5f },
        ];

        var clock = panel.Picture("icon-clock", 280, 270, 1.6f);
        // The cake's tile spans 220 to 340, with its centre at 280, right where the clock rests.
        // While the cake is visible the clock moves to 440, clear of the tile; otherwise it goes
        // back to 280, which must match the place it is drawn at.
        var room = panel.Object.AddComponent<VisibilityPositionAdjuster>();
        room.m_Adjustments =
        [
            new()
            {
                m_Adjuster = (CanvasTransform)clock.Transform,
                m_IsVisibleAdjustee = cake.AddComponent<IsVisible>(),
                m_AdjustIfVisible = true,
                m_DefaultTransform = panel.Point("Beside the soup", 280, 270).Transform,
                m_AdjustTransform = panel.Point("Beside the cake", 440, 270).Transform,
            },
        ];

        // Runs while the schedule is being filled, so the buttons "Cake" and "Soup" come into
        // being there. The returned button is the schedule's target, and can be pressed by hand as
        // well.
        ButtonAdv Swap(string name, float x, SceneObject shown, SceneObject hidden)
        {
            var button = panel.TealButton(name, new Rect(x, 70, 210, 70));
            var swap = button.SceneObject.AddComponent<EnableOnPressedButton>();
            (swap.m_GameObjectToEnable, swap.m_GameObjectToDisable) = (shown, hidden);
            button.Clicked.Calls(swap, s => s.OnButtonPressed);
            return button;
        }
    }

    private static void AddSounds(Pane panel)
    {
        panel.Title("Sounds");
        Add("Effects", 40, AudioMuteToggle.AudioType.SoundEffects);
        Add("Music", 380, AudioMuteToggle.AudioType.Music);

        // Adds one choice and ties it to one kind of audio. The component sits on the choice's own
        // object, so each mutes its kind independently.
        void Add(string name, float x, AudioMuteToggle.AudioType type)
        {
            var toggle = panel.Choice(name, new Rect(x, 80, 320, 56));
            var mute = toggle.SceneObject.AddComponent<AudioMuteToggle>();
            (mute.m_MuteToggle, mute.m_AudioTypeToToggle) = (toggle, type);
        }
    }

    /// <summary>Buoy whose bell sounds when it strikes.</summary>
    private SceneObject MakeBuoy()
    {
        // In page coordinates, 410 is the middle of the left-hand panels (40 + 740 / 2), and 900
        // lies below the last of them, which ends at 720.
        var shown = GalleryThings.Place("Buoy", 410, 900);
        // The looping sequence plays "Still" twice and then "Ring", so the bell strikes in one out
        // of three turns.
        var figure = shown.AddComponent<SkeletonAnimation>();
        (figure.Data, figure.m_AnimationName, figure.m_StateSequence) = (buoy, "Still", ["Still", "Still", "Ring"]);
        (figure.playSequence, figure.loopSequence) = (true, true);
        // Listens to the figure for the event "ring", in lower case, which is not the animation
        // "Ring". The sound thus follows the strike itself, not the start of the animation.
        var bell = shown.AddComponent<AudioEventPlayer>();
        (bell.m_SpineSkeleton, bell.m_SpineEventTrigger) = (figure, ["ring"]);
        (bell.PlayEvents, bell.m_AudioEventName) =
            ([AudioEventPlayer.GameEventTrigger.SpineEvent], "event:/sfx/map/ambience/buoy");
        return shown;
    }

    /// <summary>The lock is visible while another screen is on top, otherwise the star.</summary>
    private static void AddScreens(Pane panel)
    {
        panel.Title("Screens");
        // Opening the sound options puts another screen on top, which is what makes the star and
        // the lock beside the button change places.
        var opener = panel.Object.AddComponent<DLCScenePusher>();
        (opener.m_LoadButton, opener.m_SceneToPush) =
            (panel.HoneyButton("Sound options", new Rect(30, 70, 300, 70)), ScenePaths.kAudioOptions.name!);
        panel.Object.AddComponent<TopSceneActivator>().m_AffectedGameObjects =
            [panel.Star(420, 104, 38).SceneObject];
        // The actions are reversed on purpose: gaining focus disables the target and losing it
        // enables it, so the lock does the opposite of the star.
        var covered = panel.Object.AddComponent<SceneFocusedEnabler>();
        (covered.m_FocusGainedAction, covered.m_FocusLostAction) =
            (SceneFocusedEnabler.Action.DisableTargets, SceneFocusedEnabler.Action.EnableTargets);
        covered.m_EnableDisableTargets = [panel.Picture("icon-lock", 540, 104, 1.6f).SceneObject];

        // Four cells need 4 x 150 + 3 x 12 = 636 of the 660 across, and a height of 170 has room
        // for one row, so the four pictures fit without scrolling.
        var (list, cell) = panel.RecyclingGrid<ImageTextReusableCell>(
            new Rect(40, 190, 660, 170), new Vector2(150, 150), gap: 12);
        cell.Fill("tile");
        cell.Behaviour.m_Image = cell.Picture("icon-gift", 75, 54);
        cell.Behaviour.m_Text = cell.Label("", TextStyle.Number, new Rect(0, 100, 150, 40));
        var cells = panel.Object.AddComponent<GalleryCells>();
        (cells.m_List, cells.m_Pictures) =
            (list, [.. s_Icons.Concat(s_Icons).Select(static icon => new AssetPath("bundle_icons", icon))]);
    }
}
