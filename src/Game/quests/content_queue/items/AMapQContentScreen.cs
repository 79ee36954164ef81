using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Window or screen above the town. It stays current as long as its scene is open.</summary>
public abstract class AMapQContentScreen(ContentType type, AssetPath scene) : IContent
{
    private const int LoadPriority = 5_000_000;
    private const float LongestLoad = 10;

    private readonly string[] m_SceneBundle = scene.bundle is { } bundle ? [bundle] : [];

    private float m_Age;

    public ContentType Type => type;

    public virtual bool IsNews => true;

    public virtual bool IsOffer => false;

    public bool IsLoading => IsResult && m_Age < LongestLoad && !(AreAssetsLoaded() && IsComplete);

    /// <summary>Whether it tells what the player has won. Later news waits until it has loaded.</summary>
    private protected virtual bool IsResult => false;

    private protected virtual bool IsComplete => AssetBundleUtils.AreAllOpened(RequiredBundles);

    /// <summary>
    /// Bundles to open while the popup is waiting. Clicks in town are lost from the moment it opens until it is visible.
    /// </summary>
    private protected virtual IReadOnlyList<string> RequiredBundles => m_SceneBundle;

    /// <summary>Whether it must also wait for the home screen of an event to close.</summary>
    private protected virtual bool NeedsBareMap => false;

    private protected static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    public virtual void Tick(bool isUpcomingContent)
    {
        m_Age += Runtime.Clock.UnscaledFrameTime;
        if (isUpcomingContent && RequiredBundles.Count > 0)
            AssetBundleUtils.OpenIfRequired(RequiredBundles, LoadPriority);
    }

    /// <summary>
    /// Waits for tutorials, because it would cover what they point at, and until the player's hand is at rest.
    /// </summary>
    public virtual bool CanConsume() =>
        TutorialManager.Instance is { InTutorialMode: false, InPendingTutorialMode: false }
        && !MapContentQueue.IsPlayerReaching
        && (NeedsBareMap ? MapContentQueueDefaultChecks.IsMapAlone() : MapContentQueueDefaultChecks.CanShowNewContent())
        && !(IsNews && IsStoryDue())
        && AreAssetsLoaded() && IsComplete;

    /// <summary>Does nothing, because most popups have no callbacks.</summary>
    public virtual void Skip() { }

    public abstract bool Consume();

    public virtual bool IsActive() => SceneManager.Instance.IsSceneInStackOrLoading(scene);

    private protected static bool IsLoaded(AssetRequirementSet? set) => set != null && set.IsLoaded();

    private protected virtual bool AreAssetsLoaded() => true;

    /// <summary>Whether the story is about to go on by itself, which is what the player waits for after a shift.</summary>
    private static bool IsStoryDue() =>
        QuestIntroOutroController.Instance is { StartsQuests: true } story && story.IsQuestDue();
}
