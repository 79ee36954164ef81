/*
 * Assembles the first scene: harbour, logo, loading bar, three buttons, the LandingScreenIntro
 * that refers to them, and a separate Application object. Add makes the parts first, because the
 * components and the clips from Animate need them, and saves the result with AddScene. Translate
 * does not set texts itself but collects them in m_Texts for one StringSetter. Application is made
 * with the instance, so it is there before Add and can still be extended afterwards, as
 * LandingContent does.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>First screen of the game: the harbour on a fine morning, and the play button.</summary>
internal sealed partial class LandingScene(BundleDraft bundle, Artwork art, SkeletonData nell)
{
    /// <summary>Seconds of the opening jingle.</summary>
    private const float StingerLength = 12.6f;

    private readonly List<StringSetterCmd> m_Texts = [];

    /// <summary>Persists across scenes. After a restart the existing object stays.</summary>
    public SceneObject Application { get; } = MakeApplication();

    public void Add()
    {
        var screen = Pane.Screen("Landing", art);
        AddHarbour(screen);
        var logo = AddLogo(screen);
        var front = Stage(screen, "Front", 0);
        var bar = AddBar(front);
        var play = front.GreenButton("Play", new Rect(610, 822, 380, 128));
        Translate(play.SceneObject.FindBelow<Label>(withInactive: true)!, "Landing:Play");
        var sound = AddSoundButton(screen);
        var link = AddLinkButton(front);
        // Hidden until MainMenuIntro or Ready sets them active. The play button and the bar are
        // both centred on x = 800 at much the same height, so they would overlap if shown
        // together.
        play.SceneObject.IsActive = sound.SceneObject.IsActive = link.IsActive = false;

        var intro = screen.Object.AddComponent<LandingScreenIntro>();
        sound.Clicked.Calls(intro, i => i.OnAudioOptionsButtonPressed);
        (intro.m_PlayButton, intro.m_ProgressView) = (play, AddProgress(screen.Object, bar));
        intro.m_DefaultIntroStingerMusicState = MusicManager.MusicState.LandingScreenIntro;
        intro.m_DefaultLandingStingerDuration = StingerLength;
        // With this tag the opening and the map get music states of their own. The duration goes
        // with the jingle, so one of another length needs its own value.
        intro.m_EpisodeAudioOverrides =
        [
            new()
            {
                audioOverrideTag = EpisodeContent.LanternNightTag,
                episodeIntroStingerMusicState = MusicManager.MusicState.LandingScreenIntroTag1,
                episodeIntroStingerDuration = StingerLength,
                episodeOverrideMapMusic = MusicManager.MusicState.MapTag1,
            },
        ];
        intro.m_Animator = screen.Object.AddComponent<Animator>();
        intro.m_Animator.Data = bundle.Add(
            "landing_motion", Animate(screen.Object, logo.SceneObject, play.SceneObject, sound.SceneObject, link));
        screen.Object.AddComponent<StringSetter>().m_SetCommands = m_Texts;

        screen.Object.AddComponent<DeepLinkManagerOnApplicationPauseDisabler>();
        bundle.AddScene(ScenePaths.kMain.name!, screen.Object, Application);
    }

    public static Image AddLogo(Pane screen) => Stage(screen, "Top", 1).Picture("logo", 826, 206, 0.88f);

    private void Translate(Label label, string id) =>
        m_Texts.Add(new StringSetterCmd { gameObject = label.SceneObject, stringLocId = id });

    /// <summary>Replaced by the play button when loading is done.</summary>
    private AssetLoadingProgressBar AddBar(Pane front)
    {
        var plate = front.Part("Bar", new Rect(530, 811, 540, 100));
        plate.Fill("bar-plate");
        var bar = plate.Object.AddComponent<AssetLoadingProgressBar>();
        bar.m_FillBar = plate.ProgressBar(Tone.Green, new Rect(30, 51, 480, 32), 0);
        // Two labels in a row: the words are translated, while the second belongs to the progress
        // bar, which can write to it without touching them.
        var line = plate.Part("Words", new Rect(30, 13, 480, 32));
        line.Line(gap: 9);
        Translate(line.Write("Loading …", TextStyle.Number), "Landing:Loading");
        bar.m_LoadingProgressText = line.Write("", TextStyle.Number);
        return bar;
    }

    private static Button AddSoundButton(Pane screen)
    {
        var corner = screen.Part("Corner", new Rect(0, 0, 2, 2));
        // Hung 58 left of and 56 below the upper right corner, so the button keeps its distance
        // from the edges on screens of other shapes.
        corner.Hang(Vector2.One, new Vector2(-58, 56));
        return corner.RoundButton(Tone.Cream, "icon-sound", 1, 1);
    }

    /// <summary>Adds a button for players who already have a town on another device.</summary>
    private SceneObject AddLinkButton(Pane front)
    {
        var place = front.Part("Link", new Rect(1104, 932, 470, 50));
        var button = place.CreamButton("LinkDevice", new Rect(0, 0, 470, 50));
        Translate(button.SceneObject.FindBelow<Label>(withInactive: true)!, "Landing:Link");
        place.Object.AddComponent<LinkDeviceScenePusher>().m_LinkDeviceSceneButton = button;
        // Returns the whole part and not just the button, so hiding it covers the
        // LinkDeviceScenePusher as well.
        return place.Object;
    }

    /// <summary>Loading progress of the start: audio for this screen, and data from the server.</summary>
    private BundleProgressView AddProgress(SceneObject screen, AssetLoadingProgressBar bar)
    {
        var sounds = bundle.Add("LandingAssetRequirements", new AssetRequirementSet
        {
            assetSpecs = ["bundle_base", "bundle_audio_master", "bundle_audio_music"],
        });
        var scheduler = screen.AddComponent<BundleScheduler>();
        (scheduler.m_ScheduledSets, scheduler.m_AutoOpenEachBundle) = ([sounds], true);
        // Needed by the town. Loaded in the background, since nothing waits for them here.
        var town = screen.AddComponent<BundleScheduler>();
        (town.m_ScheduledSets, town.m_AutoOpenEachBundle) =
            ([bundle.Add("MapAssetRequirements", new AssetRequirementSet { assetSpecs = [.. TownContent.Bundles] })], true);
        // The view gets the same set that the first scheduler loads, and not the one for the town,
        // so the town's bundles do not hold up the bar.
        var view = screen.AddComponent<BundleProgressView>();
        (view.m_ScheduledSets, view.loadingDialogPrefab) = ([sounds], bar);
        screen.AddComponent<ConfigProgressTracker>().m_ProgressView = view;
        return view;
    }

    /// <summary>
    /// Static, because it runs in the initializer of Application, where instance members cannot be
    /// used.
    /// </summary>
    private static SceneObject MakeApplication()
    {
        var application = SceneObject.Draft("Application");
        var quit = application.AddComponent<ApplicationQuitManager>();
        quit.m_DestroysNextInstance = quit.m_KeepAcrossSceneLoads = true;
        application.AddComponent<MarrowickApplicationController>();
        application.AddComponent<SpriteAtlasLateBindingInitializer>();
        application.AddComponent<InfiniteQuickPlayCacheInstaller>();
        // Shows an error message when one of these bundles is missing, since no screen works without them.
        application.AddComponent<OnBundleErrorPrefabInstantiator>().m_CriticalBundleNames = ["bundle_base"];
        return application;
    }

    /// <summary>
    /// Two layers run side by side: the logo in the first, loading and buttons in the second, so
    /// entering MainMenuIntro leaves the logo's drop running. No transition here leads out of
    /// Loading, so the intro has to be started from code; Ready follows by itself.
    /// </summary>
    private static AnimatorData Animate(SceneObject screen, SceneObject logo, SceneObject play, SceneObject sound, SceneObject link)
    {
        // Covers the loading of the UI kit, which takes a frame or two. A fast start does not cut it short.
        var fadeIn = new ClipDraft(screen)
            .Move(logo,
                (0, new Vector2(0, 11)), (300, new Vector2(0, 11)), (450, new Vector2(0, -8), Ease.InQuadratic),
                (720, Vector2.Zero))
            .Squash(logo,
                (0, new Vector2(0.98f, 1.02f)), (300, new Vector2(0.98f, 1.02f)), (450, new Vector2(1.03f, 0.94f)),
                (590, new Vector2(0.99f, 1.02f)), (720, Vector2.One));
        var intro = WithButtons()
            .Scale(play, (0, 0.8f), (170, 1.04f), (260, 1)).Scale(sound, (0, 0), (200, 1.1f), (320, 1));
        // Begins and ends at scale 1, where the intro leaves the play button, so neither the
        // change of state nor the loop shows a jump.
        var ready = WithButtons().Scale(play, (0, 1), (900, 1.03f), (1800, 1));
        return new AnimatorData()
            .AddState("MainMenuFadeIn", fadeIn.Finish())
            .AddLayer()
            .AddState("Loading", new ClipDraft(screen).Finish())
            .AddState("MainMenuIntro", intro.Finish())
            .AddState("Ready", ready.Finish(), loops: true)
            .AtEnd("MainMenuIntro", "Ready");

        // Each call starts a new draft. Intro and Ready both set the buttons active at time 0, so
        // neither relies on what the other left behind. The clip of Loading sets nothing, so there
        // they stay hidden.
        ClipDraft WithButtons() => new ClipDraft(screen)
            .Set(play, button => button.IsActive, (0, true)).Set(sound, button => button.IsActive, (0, true))
            .Set(link, button => button.IsActive, (0, true));
    }
}
