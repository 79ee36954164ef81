/*
 * Shows tabs of token rewards and, above them, the balance for the selected tab. Open pushes the
 * scene, and OpenFirstTab then subscribes to events, chooses the starting tab and writes the
 * balance. Tabs and token types are linked through the containers: a tab belongs to the container
 * whose object is its content. Later tab presses and token changes both end in Describe.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Rewards for tokens, with a tab per kind.</summary>
public sealed class GGWRewardsView : Component
{
    [Authored] internal UITabGroup m_Tabs = null!;
    [Authored] internal GGWRewardContainer[] m_Containers = [];
    /// <summary>Number of tokens.</summary>
    [Authored] internal Label m_Description = null!;

    private UISingleTab? m_CurrentTab;

    private static SceneManager Scenes => SceneManager.Instance;

    /// <param name="ggwReward">Opens the tab for its tokens.</param>
    public static void Open(GGWReward? ggwReward)
    {
        // A request during a scene change is dropped, not queued.
        if (!Scenes.IsTransitioning)
            Scenes.PushScene(ScenePaths.kGGWRewardsView, scene =>
            {
                var view = SceneUtils.GetComponentInScene<GGWRewardsView>(scene);
                if (view != null)
                    view.OpenFirstTab(ggwReward);
                else
                    DebugUtils.LogError("Null reference exception");
            });
    }

    /// <param name="onComplete">Called at once when the view is not open.</param>
    public static void Close(Action onComplete)
    {
        if (Scenes.IsSceneLoaded(ScenePaths.kGGWRewardsView))
            Scenes.PopScene(ScenePaths.kGGWRewardsView, onPopSceneSucceeded: _ => onComplete());
        else
            onComplete();
    }

    public void OnCloseButtonClicked() => Scenes.PopScene(SceneObject.Scene);

    protected override void Started() =>
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.GGWRewardsViewOpened);

    protected override void Destroyed()
    {
        GameEventManager.RemoveObserver<UITabPressedEvent>(OnTabPressed);
        GameEventManager.RemoveObserver<GGWTokensDataChanged>(OnTokensChanged);
    }

    private void OpenFirstTab(GGWReward? ggwReward)
    {
        // Subscribed before the tab group is reset, so a press event raised by the reset would
        // already be handled.
        GameEventManager.AddObserver<UITabPressedEvent>(OnTabPressed);
        GameEventManager.AddObserver<GGWTokensDataChanged>(OnTokensChanged);
        var tabs = SceneObject.FindAllBelow<UISingleTab>(withInactive: true);
        // A prize of the wheels consists of tokens, but costs none.
        var wanted = ggwReward is null ? null : tabs.Find(tab => TokenTypeOf(tab) == ggwReward.rewardTypeId);
        // Without a match the tab set in the scene remains the initial one. The choice has to be
        // made before the reset for it to count.
        if (wanted != null)
            m_Tabs.m_InitialSelectedTab = wanted;
        m_Tabs.ResetTabGroup();
        // Remembered because a token event names no tab, and OnTokensChanged must know whose
        // balance to show.
        m_CurrentTab = m_Tabs.m_InitialSelectedTab;
        Describe(m_CurrentTab);
    }

    /// <summary>Returns null for a tab of another group.</summary>
    private int? TokenTypeOf(UISingleTab? tab)
    {
        // A null tab matches no container. If the matching container has rewardTypeId 3, the
        // result is 3.
        var container = Array.Find(
            m_Containers, container => tab != null && tab.m_SelectedContent == container.SceneObject);
        return container == null ? null : container.rewardTypeId;
    }

    private void OnTabPressed(GameEvent gameEvent)
    {
        var tab = ((UITabPressedEvent)gameEvent).tabPressed;
        // The event is global, so presses in other tab groups arrive too. They must not replace
        // the current tab.
        if (TokenTypeOf(tab) is null)
            return;
        m_CurrentTab = tab;
        Describe(tab);
    }

    private void OnTokensChanged(GameEvent gameEvent) => Describe(m_CurrentTab);

    private void Describe(UISingleTab? tab)
    {
        // With no token type there is no balance to show, and the previous text stays.
        if (TokenTypeOf(tab) is not { } type)
            return;
        m_Description.Text = StringUtils.FormatNumber(GGWUtils.GetGGWTokensForType(type));
    }
}
