using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Left column: levels and rewards of the episode.</summary>
internal sealed partial class MapHudColumns
{
    private void AddEpisode()
    {
        Left.m_HudItemDef_EpisodeLevels = new PlacementHudItemDef
        {
            ViewPrefab = MakeEpisodeButton(), Name = "episode_levels", PlacementName = "hud_episode_levels",
        };
        Left.m_HudItemDef_SecretMenu = new PlacementHudItemDef
        {
            ViewPrefab = MakeSecretMenuButton(), Name = "secret_menu", PlacementName = "hud_secret_menu",
        };
    }

    private LeftHud_EpisodeLevelsButton MakeEpisodeButton()
    {
        var (item, view, icon, _) =
            MakeButton<LeftHud_EpisodeLevelsButton>("HudEpisodeButton", Tone.Grape, v => v.OnTapped);
        (view.m_ButtonIcon, view.m_TimeLeftLabel) = (icon, AddTime(item));
        view.m_BundlesByVenueId = build.AssetSets.ByVenue;
        Store(item);
        return view;
    }

    /// <summary>The episode provides the button's picture.</summary>
    private LeftHud_SecretMenuButton MakeSecretMenuButton()
    {
        var (item, view, icon, _) =
            MakeButton<LeftHud_SecretMenuButton>("HudSecretMenuButton", Tone.Grape, v => v.OnTapped);
        icon.SceneObject.IsActive = false;
        var face = item.Part("Shown", new Rect(Width / 2 - Radius, 50 - Radius, 2 * Radius, 2 * Radius));
        view.m_IconDisplayRoot = face.Object;
        view.m_AssetRequirements = [build.AssetSets.Find(AssetRequirementNames.kSecretMenu)];
        view.m_Notice = item.Object.AddComponent<RewardNotice>();
        view.m_Notice.m_UnclaimedRewardsParticleEffect = AddSparks(item);
        var badge = item.Part("Waits", new Rect(Width / 2, 10, 44, 44));
        badge.Badge("!");
        view.m_Notice.m_UnclaimedRewardsObject = badge.Object;
        Store(item);
        return view;
    }
}
