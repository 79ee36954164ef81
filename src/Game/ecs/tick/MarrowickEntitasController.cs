/*
 * Connects a scene's lifetime to the shared EntitasController. Enabled sets the feature flags on
 * the tree, initializes the runner and subscribes to scene and application events; Frame then
 * drives the updates. A scene without venue features that opens above a running level does none of
 * this and leaves the level's systems alone. Leave unsubscribes and tears down, while the tree
 * stays in the runner for the next instance.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Runs the systems while its scene is loaded. The first instance builds the system tree, which later ones reuse.
/// </summary>
public sealed class MarrowickEntitasController : Component
{
    [Authored] internal bool m_DinerHotelActivated;
    [Authored] internal bool m_TutorialActivated = true;
    [Authored] internal bool m_CookingActivated;

    private VenuePauseModal? m_VenuePauseModal;

    /// <summary>Whether the systems of a level are running below this scene. They serve it, too.</summary>
    private bool m_IsAboveLevel;

    public static bool IsTutorialFeatureActivated => Tree is { Tutorial.Activated: true };

    public static bool IsDinerHotelFeatureActivated => Tree is { DinerHotel.Activated: true };

    public static bool IsCookingFeatureActivated => Tree is { Cooking.Activated: true };

    private static EntitasController Runner => GameState.Of<EntitasController>();

    private static MarrowickSystems? Tree => Runner.Systems as MarrowickSystems;

    private bool IsVenue => m_DinerHotelActivated || m_CookingActivated;

    public static CancelDestinationSystem? GetCancelUndeliverableDestinationSystem() => Tree?.CancelDestination;

    public override string ToString() => $"MarrowickEntitasController(initialized={Runner.IsInitialized})";

    protected override void Enabled()
    {
        // Must be worked out before Initialize, which overwrites the flags read here.
        // IsInitialized is needed too, since the tree keeps its flags after a teardown.
        m_IsAboveLevel = !IsVenue && Runner.IsInitialized
            && (IsDinerHotelFeatureActivated || IsCookingFeatureActivated);
        if (m_IsAboveLevel)
            return;
        Initialize();
        AddListener();
    }

    protected override void Frame()
    {
        if (!m_IsAboveLevel)
            Runner.Update();
    }

    protected override void Disabled()
    {
        // A scene above a level must not tear down the systems that the level still uses.
        if (!m_IsAboveLevel)
            Leave();
    }

    private static void PurgeOrphanedEntities()
    {
        LinkUtils<GameEntity>.PurgeOrphanedEntities();
        LinkUtils<InputEntity>.PurgeOrphanedEntities();
    }

    private void Initialize()
    {
        var contexts = Contexts.sharedInstance;
        m_VenuePauseModal ??= new VenuePauseModal(contexts.game, TutorialManager.Instance);
        var tree = Tree ?? new MarrowickSystems(contexts);
        // Assigning the tree also installs the runner's error handler.
        Runner.Systems = tree;
        tree.DinerHotel.Activated = m_DinerHotelActivated;
        tree.Tutorial.Activated = m_TutorialActivated;
        tree.Cooking.Activated = m_CookingActivated;
        // Fixed seed: the same taps produce the same shift.
        if (IsVenue)
            Runtime.Random.Seed(0);
        // Comes after the flags and the seed, because it activates and initializes the systems.
        Runner.Initialize(SceneObject.Scene!.Name);
    }

    private void AddListener()
    {
        var scenes = SceneManager.Instance;
        scenes.BeforeChangeScene += TearDown;
        MarrowickApplicationController.OnApplicationQuitting += Leave;
        MarrowickApplicationController.OnApplicationPaused += OnApplicationPausedOrFocus;
        // Stays subscribed, as it is needed after the scene is gone.
        scenes.AfterPreviousBaseSceneUnloaded -= PurgeOrphanedEntities;
        // The handler is static, so removing it first matches a subscription by an earlier
        // instance and keeps it from running twice.
        scenes.AfterPreviousBaseSceneUnloaded += PurgeOrphanedEntities;
    }

    private void Leave()
    {
        // During shutdown the manager may be gone, hence InstanceOrNull.
        SceneManager.InstanceOrNull?.BeforeChangeScene -= TearDown;
        MarrowickApplicationController.OnApplicationQuitting -= Leave;
        MarrowickApplicationController.OnApplicationPaused -= OnApplicationPausedOrFocus;
        TearDown();
    }

    /// <summary>
    /// Can run on a scene change and again through Leave; the runner ignores the second call
    /// because IsInitialized is already false.
    /// </summary>
    private void TearDown()
    {
        // Clears the pause so that it does not carry over to the next scene.
        if (IsVenue)
            Contexts.sharedInstance.input.isPaused = false;
        Runner.TearDown();
        ListPool<SceneObject>.SharedInstance.Compact();
        ListPool<GameEntity>.SharedInstance.Compact();
        ListPool<Supply>.SharedInstance.Compact();
    }

    private void OnApplicationPausedOrFocus(bool isPaused)
    {
        // The modal is set here, as Enabled subscribes this handler after Initialize creates it.
        if (IsVenue && Runner.IsInitialized)
            m_VenuePauseModal!.ShowPauseModal(isPaused);
    }
}
