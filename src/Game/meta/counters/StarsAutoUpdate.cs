using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The stars of the part of the town that the player is busy with.</summary>
public sealed class StarsAutoUpdate : ABalanceCounter
{
    public static int GetNeighborhoodId()
    {
        if (SceneManager.Instance.GetTopLoadedScene()?.Name is "LevelOutro" or "VenueStore")
            return NeighborhoodStarController.Instance.SelectedNeighborhoodId;
        var level = VenueProgressUtils.FindLevelToEarnStars()
            ?? VenueProgressUtils.GetHighestStoryLevelUnlocked(1, 1, 1);
        return StaticConfigController.Instance.GetVenueById(level.venueId)?.neighborhoodId ?? 1;
    }

    protected override void Enabled()
    {
        base.Enabled();
        Runtime.Scenes.ActiveSceneChanged += OnActiveSceneChanged;
    }

    protected override void Disabled()
    {
        base.Disabled();
        Runtime.Scenes.ActiveSceneChanged -= OnActiveSceneChanged;
    }

    protected override int GetQuantityToShow() => Math.Max(
        PlayerDataController.Instance.GetStarBalanceForNeighborhoodId(GetNeighborhoodId()) - HudDeferredCurrency.Stars,
        0);

    private void OnActiveSceneChanged(Scene? previous, Scene next) => Refresh();
}
