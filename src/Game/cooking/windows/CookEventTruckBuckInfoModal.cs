using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Explains how to earn the cooking event's currency, and how much is missing.</summary>
public sealed class CookEventTruckBuckInfoModal : PlainWindow
{
    [Authored] internal Label m_TitleMsg;
    [Authored] internal Label m_BodyMsg;

    /// <summary>Labels on both sides of a card that flips.</summary>
    [Authored] internal Label[] m_NeededTruckBuckCounts = [];
    [Authored] internal SceneObject m_NeedTruckBucksRoot;
    [Authored] internal VenueUtils.VenueSpecificObject[] m_VenueSpecificObjects = [];

    /// <param name="requiredTruckBucks">0 when the player only asked for information.</param>
    /// <param name="onComplete">Receives whether the window was opened.</param>
    public static void Open(int requiredTruckBucks, Action<bool>? onComplete) =>
        SceneUtils.PushAndFill<CookEventTruckBuckInfoModal>(
            ScenePaths.kCookEventTruckBuckInfoModal,
            modal =>
            {
                modal.Populate(requiredTruckBucks);
                InvokeUtils.ProtectedInvoke(onComplete, true);
            },
            () => InvokeUtils.ProtectedInvoke(onComplete, false));

    /// <summary>
    /// Goes back to the level intro. After a shift there is none yet: it opens when the store is closed.
    /// </summary>
    public static void PopScenesDownToLevelIntro()
    {
        var (scenes, intro) = (SceneManager.Instance, Runtime.Scenes.Find<LevelIntro>());
        if (intro == null)
        {
            if (CookingStore.Instance is var store && store != null)
                store.OnCloseButtonPressed();
            return;
        }
        if (!scenes.IsTopLoadedScene(intro.SceneObject.Scene))
            scenes.PopScene(scenes.GetTopLoadedScene(), allowWhenTransitioning: true, static _ => PopScenesDownToLevelIntro());
        else if (intro.IsScreenFreezing)
            intro.UnfreezeScreen();
    }

    public void Populate(int requiredTruckBucks)
    {
        var (title, body) = requiredTruckBucks > 0
            ? ("CookEventTruckBuckInfoModal:Title", "CookEventTruckBuckInfoModal:BodyMsg")
            : ("CookEventTruckBuckInfoModal:Title-HowToGetMore", "CookEventTruckBuckInfoModal:BodyMsg-HowToGetMore");
        m_TitleMsg.Localize(title);
        m_BodyMsg.Localize(body);
        GameObjectUtils.LazySetActive(m_NeedTruckBucksRoot, requiredTruckBucks > 0);
        foreach (var label in m_NeededTruckBuckCounts)
            label.Text = StringUtils.FormatNumber(requiredTruckBucks);
        if (LTEventManager.Instance.EventInstances.LastOrDefault(static instance =>
            instance.IsValid() && LTEventUtils.IsEventInstanceOfType(LTEventType.cooking, instance)) is { } instance)
            VenueUtils.ShowVenueSpecificObjects(m_VenueSpecificObjects, instance.chapterPath.venueId);
    }

    public void OnPlayButtonPressed() => Leave(PopScenesDownToLevelIntro);
}
