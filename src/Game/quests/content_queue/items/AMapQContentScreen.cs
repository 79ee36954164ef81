namespace Marrowick.Game;

/// <summary>A window or screen over the town. It has its turn for as long as its scene is there.</summary>
public abstract class AMapQContentScreen(ContentType type, AssetPath scene) : IContent
{
    private const int LoadPriority = 5_000_000;

    public ContentType Type => type;

    /// <summary>Opened while it waits.</summary>
    private protected virtual IReadOnlyList<string> RequiredBundles => [];

    /// <summary>Also the home of an event would be in its way.</summary>
    private protected virtual bool NeedsBareMap => false;

    private protected static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    public virtual void Tick(bool isUpcomingContent)
    {
        if (isUpcomingContent && RequiredBundles.Count > 0)
            AssetBundleUtils.OpenIfRequired(RequiredBundles, LoadPriority);
    }

    /// <summary>It would cover what a tutorial points at.</summary>
    public virtual bool CanConsume() =>
        TutorialManager.Instance is { InTutorialMode: false, InPendingTutorialMode: false }
        && (NeedsBareMap ? MapContentQueueDefaultChecks.IsMapAlone() : MapContentQueueDefaultChecks.CanShowNewContent())
        && AreAssetsLoaded() && AssetBundleUtils.AreAllOpened(RequiredBundles);

    /// <summary>Mostly nobody waits for it.</summary>
    public virtual void Skip() { }

    public abstract bool Consume();

    public virtual bool IsActive() => SceneManager.Instance.IsSceneInStackOrLoading(scene);

    private protected static bool IsLoaded(AssetRequirementSet? set) => set != null && set.IsLoaded();

    private protected virtual bool AreAssetsLoaded() => true;
}
