/*
 * Switches the store's tabs and shows the number of unviewed upgrades on two badges. The counts
 * live in Runtime.Preferences. A press on a marked tab sets its count to zero and then calls
 * SetTab, whose RefreshTabs hides the badge. SetTab alone leaves the counts as they are.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tabs of the cooking store. Two of them are marked while they have new upgrades.</summary>
public sealed class CookingStoreTabController : Component
{
    /// <summary>Indexed by <see cref="CookingStoreTab"/>, like the arrays below.</summary>
    [Authored] internal SceneObject[] m_Tabs_Off = [];
    [Authored] internal SceneObject[] m_Tabs_On = [];
    [Authored] internal SceneObject[] m_Contents = [];

    [Authored] internal SceneObject m_StationUpgradesCTA;
    [Authored] internal SceneObject m_SupplyUpgradesCTA;

    public CookingStoreTab CurrentTab { get; private set; }

    public void OnPurchaseUpgradesTabPressed() => Press(CookingStoreTab.PurchaseUpgrades, null);

    public void OnStationUpgradesTabPressed() =>
        Press(CookingStoreTab.StationUpgrades, CookingStore.kPlayerHasUnviewedStationUpgrade);

    public void OnFoodUpgradesTabPressed() =>
        Press(CookingStoreTab.FoodUpgrades, CookingStore.kPlayerHasUnviewedSupplyUpgrade);

    public void SetTab(CookingStoreTab tab)
    {
        CurrentTab = tab;
        // m_Contents sets the number of rounds, so both tab arrays need at least as many entries
        // or the indexing throws.
        for (var i = 0; i < m_Contents.Length; i++)
        {
            m_Tabs_On[i].IsActive = m_Contents[i].IsActive = i == (int)tab;
            m_Tabs_Off[i].IsActive = i != (int)tab;
        }
        RefreshTabs();
    }

    public void RefreshTabs()
    {
        Count(m_StationUpgradesCTA, CookingStore.kPlayerHasUnviewedStationUpgrade);
        Count(m_SupplyUpgradesCTA, CookingStore.kPlayerHasUnviewedSupplyUpgrade);
    }

    private static void Count(SceneObject badge, string key)
    {
        var count = Runtime.Preferences.GetInteger(key);
        badge.IsActive = count > 0;
        // The search includes inactive objects because the badge may just have been switched off.
        var label = badge.FindBelow<Label>(withInactive: true);
        if (label != null)
            label.Text = StringUtils.FormatNumber(count);
    }

    private void Press(CookingStoreTab tab, string? unviewed)
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_tab_1");
        // Comes before SetTab, which reads the counts again. The purchase tab has no count and
        // passes null.
        if (unviewed is not null)
            Runtime.Preferences.SetInteger(unviewed, 0);
        SetTab(tab);
    }
}
