/*
 * Builds the episode's two entries in the left column, one for its levels and one for the secret
 * menu. AddEpisode writes both definitions to Left, so AddAll has to create that component first.
 * Each maker takes a blank button from MakeButton, fills in what the view refers to, and hands the
 * item to Store, which names it and adds it to the map's bundle.
 */
using System.Numerics;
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
            MakeButton<LeftHud_EpisodeLevelsButton>("HudEpisodeButton", v => v.OnTapped);
        (view.m_ButtonIcon, view.m_TimeLeftLabel) = (icon, AddTime(item));
        view.m_BundlesByVenueId = build.AssetSets.ByVenue;
        Store(item);
        return view;
    }

    /// <summary>The episode provides the button's picture.</summary>
    private LeftHud_SecretMenuButton MakeSecretMenuButton()
    {
        var (item, view, icon, _) =
            MakeButton<LeftHud_SecretMenuButton>("HudSecretMenuButton", v => v.OnTapped);
        // The picture goes into Shown instead. Its square of 68, twice Radius, starts at 29, 8 and
        // so covers the round button.
        icon.SceneObject.IsActive = false;
        var face = item.Part("Shown", new Rect(Width / 2 - Radius, Middle - Radius, 2 * Radius, 2 * Radius));
        view.m_IconDisplayRoot = face.Object;
        view.m_AssetRequirements = [build.AssetSets.Find(AssetRequirementNames.kSecretMenu)];
        view.m_Notice = item.Object.AddComponent<RewardNotice>();
        // The badge stays until everything is collected. Only a sparkle comes and goes.
        var waits = item.Part("Waits", new Rect(Width / 2, 4, 44, 44));
        waits.Badge("!");
        var sparks = view.m_Notice.m_UnclaimedRewardsParticleEffect = AddSparks(item);
        // As a child of the sparks, the badge is shown and hidden with them, while their clip
        // fades just the two sparkles. No world position is kept, so its place is set anew below.
        waits.Object.SetParent(sparks, keepWorld: false);
        waits.Transform.AnchoredPosition = new Vector2(22, 4) * Pane.Unit;
        view.m_Notice.m_UnclaimedRewardsObject =
            item.With(build.Art("town")).Picture("sparkle-4", Width / 2 - 34, 16, 1.2f).SceneObject;
        Store(item);
        return view;
    }
}
