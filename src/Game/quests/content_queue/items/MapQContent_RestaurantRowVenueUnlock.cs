using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a restaurant that the player has just bought, and opens its menu.</summary>
public sealed class MapQContent_RestaurantRowVenueUnlock(int venueId) : IContent
{
    private const string EffectName = "MapQContent_RestaurantRowVenueUnlock_fx";

    /// <summary>Distance of the effect from the top of the view in world units.</summary>
    private const float Drop = 8;

    /// <summary>Seconds until the dust hides the house.</summary>
    private const float DustTime = 0.4f;

    private bool m_IsActive;
    private bool m_IsHouseHidden;

    /// <summary>Uses the same type as other rewards that are shown in town.</summary>
    public ContentType Type => ContentType.SecretMenuMapReward;

    public int venueId { get; } = venueId;

    /// <summary>Whether the house keeps its boards for now, so that the player sees them go.</summary>
    public static bool IsAwaited(int venueId) =>
        SceneManager.Instance.IsSceneLoaded(ScenePaths.kUnlockVenueModal)
        || MapContentQueue.InstanceExists && MapContentQueue.Instance!.Queue.HasActiveOrUpcomingContent(queued =>
            queued.content is MapQContent_RestaurantRowVenueUnlock { m_IsHouseHidden: false } unlock
            && unlock.venueId == venueId);

    public bool CanConsume() =>
        SceneManager.Instance.IsTopLoadedScene(ScenePaths.kMap) && !SceneManager.Instance.IsTransitioning;

    public bool Consume()
    {
        m_IsActive = SceneManager.Instance.StoryInProgress = true;
        MapCameraManager.Instance.CameraPanZoomToPotentiallyUnloadedVenue(venueId, hasArrived =>
        {
            if (hasArrived)
                DelayedCallbackExecutor.Instance.Add(SpawnEffect, 1);
            else
                Finish();
        });
        return true;
    }

    public bool IsActive() => m_IsActive;

    /// <summary>Keeps the selected level, because the player may be on the way there.</summary>
    public void Skip()
    {
        if (m_IsActive)
            SceneManager.Instance.StoryInProgress = false;
        m_IsActive = false;
    }

    private void SpawnEffect()
    {
        if (!m_IsActive)
            return;
        var button = MapVenueButton.Find(venueId);
        var camera = Runtime.Drawing.MainCamera;
        if (button == null || camera == null)
        {
            Finish();
            return;
        }
        var centre = button.zoomToCenter;
        var effect = SceneObject.Create(EffectName);
        var input = MapSceneManager.Instance.mapInput;
        if (input != null && input.SceneObject.Scene is { } scene)
            Runtime.Scenes.Move(effect, scene);
        var player = effect.AddComponent<MapCutsceneController>();
        player.cutscene = new MapCutsceneContainer
        {
            cutsceneBundleName = "bundle_rrow_iteration",
            cutsceneAssetName = "rr_unlock_fx",
            runtimeBindings =
                [new("venueWorldPos", new BindingValue(centre.X, centre.Y + camera.HalfHeight - Drop))],
        };
        player.deleteWhenFinished = true;
        DelayedCallbackExecutor.Instance.Add(() => m_IsHouseHidden = true, DustTime);
        player.onComplete = _ => Finish();
    }

    private void Finish()
    {
        // Inactive when the player has left the town meanwhile.
        if (!m_IsActive)
            return;
        Skip();
        LevelSelectionController.Instance.SelectVenueById(venueId);
        SceneManager.Instance.PushScene(ScenePaths.kChapterMenu);
    }
}
