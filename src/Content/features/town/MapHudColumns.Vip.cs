/*
 * Makes the VIP button and sets its definition on Left, which AddAll must have created before. The
 * fallback picture serves as the icon, so it is switched on here after MakeButton has hidden it.
 */
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Left column: button for Mabel's table, the VIP club.</summary>
internal sealed partial class MapHudColumns
{
    private void AddVip()
    {
        var (item, view, _, usual) = MakeButton<LeftHud_VipLevelsButton>("HudVipButton", v => v.OnTapped);
        ReplaceIcon(usual, "vip", "icon-vip-star");
        usual.IsActive = true;
        view.m_TimeLeftLabel = AddTime(item);
        view.m_AssetRequirements = [build.AssetSets.Find("VIPEventAssetRequirements")];
        Store(item);
        Left.m_HudItemDef_VipLevels = new PlacementHudItemDef
        {
            ViewPrefab = view, Name = "vip_levels", PlacementName = "hud_vip_levels",
        };
    }
}
