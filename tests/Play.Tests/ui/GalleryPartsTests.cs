/*
 * Opens the gallery of small components as a player with level 1 started, and checks them in one
 * long run. Check compares the state after loading, then a series of taps changes it and a second
 * Check looks at the results. After that the test leaves the gallery twice, first for the chapter
 * menu and back, then for the map, to see what reacts to a change of scene and what survives it.
 * Find fetches the parts, inactive ones included.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class GalleryPartsTests : PlayTest
{
    private const string Scene = "GalleryParts";

    [Fact]
    public void Each_small_part_does_what_it_is_there_for()
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        Assert.True(Run.StartLevel(1));
        SceneManager.Instance.ForceChangeScene(new AssetPath("bundle_gallery", Scene));
        Run.AwaitScene(Scene);
        Run.Settle();
        // Gives parts that need some time, such as the frame rate label, a chance to fill in their
        // values before they are compared.
        Run.Wait(1.5);
        Picture("gallery-parts");

        var figure = Find<SpineSkeletonAdjustment>().GetComponent<SkeletonAnimation>()!;
        var follower = Find<UIToWorldComponentView>();
        var points = Find<NIPEventCurrencyDisplay>();
        // The whole array is evaluated before Check runs. A wrong value just adds its name to the
        // list of failures, but a part missing from the scene throws here and hides the results of
        // the others.
        Check(
        [
            ("middle", Find<TrackPositionOfMainCamera>().Transform.Position == Run.Host.Drawing.MainCamera!.Transform.Position),
            ("picture by the hour", Find<LoadSpritePerConfig>().m_SpriteRenderer.Sprite != null),
            ("dishes", Find<TestSupplySpritePivotPoints>().m_SupplyRenderers.Count(dish => dish.Sprite != null) == 2),
            ("askew figure", Math.Abs(figure.Skeleton![1, SkeletonValue.X] - 0.2f) < 0.01f),
            ("place below the star", Math.Abs(
                Run.PlaceOf(follower.Transform.Position - follower.m_Component.offset).X
                - Run.PlaceOf(follower.m_Component.UIItem!.SceneObject).X) < 2),
            ("ways to a floor", Find<Collider2DWaypointGroupComponentView>().Component.colliderGroups is
                [{ waypoints: [{ isEnabled: true }, { isEnabled: true }] }, { collider: null }]),
            ("venue", Find<VenueConfigComponentView>().m_NameText.Text.Length > 0),
            ("shift", Find<CopyableLevelInstanceId>().m_ReadOnlyInputField is { IsReadOnly: true, Text.Length: > 0 }),
            ("tickets", int.TryParse(Find<TicketsTotalCounter>().m_CountText.Text, out _)),
            ("points", int.TryParse(points.m_BalanceText.Text, out _) && points.m_CurrencyIcon.m_NewImageSlot.Sprite != null),
            ("place of the event",
                Find<LTEventChapterIconSpriteSetter>().m_IconImage.m_NewImageSlot.Sprite is { Name: "stars_nip1" }),
            ("invitation", Find<IAFSpriteState>().m_Image.Sprite is { Name: "icon-gift" or "icon-smile" }),
            ("words", Find<LocalizationStringUpdate>().GetComponent<Label>()!.Text == "the settings"),
            ("stars", Find<NeighborhoodStarView>().Controller == NeighborhoodStarController.Instance),
            ("goals", Find<NeighborhoodStarSetter>().m_StarImages is [{ Sprite.Name: "star-24" }, _, _]),
            ("frames", FrameRateCounterSingletonBehaviour.Instance!.m_Label.Text == $"{Clock.FrameRate}"),
            ("memory", !Find<ResidentDirtyMemoryCounter>().SceneObject.IsActive),
            ("pool", AssetPooler.Instance.GetPrefab(new AssetPath("bundle_gallery", "GalleryBall")) != null),
            ("bundles of developers", Find<BundleScheduler>().ScheduledSets.Count == 0),
        ]);

        // These taps prepare the second Check. Lamp is tapped once, which leaves its object
        // inactive there.
        foreach (var button in (string[])["End a level", "Lamp", "Effect", "Tap", "Begin", "Fade out", "By name", "Music", "Sound", "Share"])
            Run.Tap(button);
        Check(
        [
            ("end of the level", Find<LevelOutroActionStations>().animObj!.IsActive),
            ("machine", Find<LevelOutroActionFrenzyMeter>().GetComponent<FlashAnimController>()!.Renderer!.CurrentFrame > 0),
            ("lamp", !Find<VisibleComponentView>().SceneObject.IsActive),
            ("music", Has<MusicEnabledComponent>(Find<MusicEnabledComponentButton>())),
            ("sound", Has<SoundEnabledComponent>(Find<SoundEnabledComponentButton>())),
            ("message", Runtime.Clipboard.Text.Contains("marrowick://")),
        ]);

        // The second tap on the lamp undoes the first, and with the lamp back on the particles
        // have to be running.
        Run.Tap("Lamp");
        Assert.True(Find<PlayParticlesOnEnable>().m_ParticleSystem!.IsRunning);

        Run.Tap("A note");
        Run.Settle();
        Assert.Equal(Scene, Run.TopScene);

        Run.Tap(Find<VenueConfigComponentView>().SceneObject);
        Run.AwaitScene(ScenePaths.kChapterMenu.name!);
        // The object is switched off while the chapter menu is on top, so this lookup depends on
        // Find including inactive objects.
        Assert.False(Find<ActiveSceneEnabler>().SceneObject.IsActive);
        Run.Settle();
        Run.Press(Key.Escape);
        Run.AwaitScene(Scene);
        Assert.True(Find<ActiveSceneEnabler>().SceneObject.IsActive);
        Run.Tap(Find<LevelConfigComponentView>().SceneObject);
        // Level 1 was started at the beginning, so 2 tells the effect of this tap from that start.
        Assert.Equal(2, LocalSaveManager.Instance.SelectedLevel);

        // The gallery is left for good here. What is found afterwards has outlived its scene.
        SceneManager.Instance.ForceChangeScene(ScenePaths.kMap);
        Run.AwaitScene(ScenePaths.kMap.name!);
        Assert.NotNull(Run.Host.Scenes.Find<SingletonByName>());
        Find<DontDestroy>().GetComponent<SelfDestructBehavior>()!.SelfDestruct();
        // The object is looked for after a further step, which gives its destruction time to take
        // effect.
        Run.Step();
        Assert.Null(Run.Host.Scenes.Find<DontDestroy>());
    }

    /// <summary>
    /// Collects the names of the parts that failed, so that one run reports them together instead
    /// of stopping at the first.
    /// </summary>
    private static void Check((string Part, bool Works)[] parts) =>
        Assert.Empty(parts.Where(part => !part.Works).Select(part => part.Part));

    /// <summary>
    /// Component types are numbered by their position in componentTypes. The position of T is
    /// looked up there because HasComponent takes that index, so T has to be listed.
    /// </summary>
    private static bool Has<T>(AComponentViewBase view) =>
        view.Entity.HasComponent(Array.IndexOf(GameComponentsLookup.componentTypes, typeof(T)));

    /// <summary>
    /// The result is not checked: for a missing part null comes back, and the test fails where the
    /// caller uses it.
    /// </summary>
    private T Find<T>() where T : class => Run.Host.Scenes.Find<T>(withInactive: true)!;
}
