using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Selects one of the tabs on its object and its descendants.</summary>
public sealed class UITabGroup : Component
{
    private const string TabSound = "event:/sfx/general_ui/tap_generic_tab_1";

    [Authored] internal UISingleTab? m_InitialSelectedTab;

    /// <summary>Name of a tab's object. Used when no tab is assigned.</summary>
    [Authored] internal string m_InitialSelectedTabName = "";

    [Authored] internal bool m_AutoResetTabGroup = true;

    /// <summary>Empty for the default sound.</summary>
    [Authored] internal string m_TabPressedSfxOverride = "";

    private List<UISingleTab> m_Tabs = [];
    private UISingleTab? m_CurrentTab;

    /// <summary>
    /// Collects the tabs again and selects one: the given tab, the one with the given name, or else the first.
    /// </summary>
    public void ResetTabGroup(UISingleTab? selectedTab, string selectedTabName)
    {
        m_Tabs = SceneObject.FindAllBelow<UISingleTab>();
        m_InitialSelectedTab = selectedTab;
        m_InitialSelectedTabName = selectedTab == null ? selectedTabName : "";
        if (selectedTab != null)
            SetActiveTab(selectedTab);
        else if (selectedTabName.Length == 0)
            SetToFirstTab();
        else
            SetActiveTab(selectedTabName);
    }

    /// <summary>Resets groups that do not do so automatically.</summary>
    public void ResetTabGroup()
    {
        if (!m_AutoResetTabGroup)
            ResetTabGroup(m_InitialSelectedTab, m_InitialSelectedTabName);
    }

    /// <summary>Takes effect on the next reset.</summary>
    public void SetInitialSelectedTabName(string tabName) =>
        (m_InitialSelectedTab, m_InitialSelectedTabName) = (null, tabName);

    public void SetActiveTab(UISingleTab? tab)
    {
        if (tab == null)
            return;
        foreach (var other in m_Tabs)
        {
            if (other != null && other != tab)
                other.SetState(false);
        }
        if (!m_Tabs.Contains(tab))
            return;
        tab.SetState(true);
        m_CurrentTab = tab;
    }

    /// <param name="tabName">Name of the tab's object.</param>
    public void SetActiveTab(string tabName) =>
        SetActiveTab(m_Tabs.Find(tab => tab != null && tab.SceneObject.Name == tabName));

    public void SetToFirstTab() => SetActiveTab(m_Tabs.FirstOrDefault());

    public bool ContainsTab(UISingleTab? tab) => tab != null && m_Tabs.Contains(tab);

    public void SetInteractable(bool interactable)
    {
        foreach (var tab in m_Tabs)
        {
            if (tab != null)
                tab.SetButtonInteractable(interactable);
        }
    }

    public void OnTabPressed(GameEvent gameEvent)
    {
        if (gameEvent is not UITabPressedEvent { tabPressed: var tab } || !ContainsTab(tab))
            return;
        if (tab != m_CurrentTab)
            AudioManager.Instance.PlaySound(m_TabPressedSfxOverride.Length > 0 ? m_TabPressedSfxOverride : TabSound);
        SetActiveTab(tab);
    }

    protected override void Created()
    {
        if (m_AutoResetTabGroup)
            ResetTabGroup(m_InitialSelectedTab, m_InitialSelectedTabName);
    }

    protected override void Enabled() => GameEventManager.AddObserver<UITabPressedEvent>(OnTabPressed);

    protected override void Disabled() => GameEventManager.RemoveObserver<UITabPressedEvent>(OnTabPressed);
}
