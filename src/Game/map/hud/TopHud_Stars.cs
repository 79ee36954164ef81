using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Star counter. A tap shows the stars of all districts.</summary>
public sealed class TopHud_Stars : MapHudItemView
{
    [Authored] internal SceneObject? m_StarsBarNormal;
    [Authored] internal SceneObject? m_StarsBarExpanded;

    /// <summary>Shown in the expanded bar while stars can buy something.</summary>
    [Authored] internal SceneObject? m_WithPurchase;

    /// <summary>Shown in its place when there is nothing to buy.</summary>
    [Authored] internal SceneObject? m_WithoutPurchase;

    /// <summary>Above the list in the expanded bar. Says what stars are for now.</summary>
    [Authored] internal Label? m_Heading;

    [Authored] internal Label? m_PurchaseLabel;

    public void OnTapped()
    {
        if (!AllowsTapNow(OnTapped))
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_2");
        if (m_StarsBarNormal == null || m_StarsBarExpanded == null)
            return;
        var counter = m_StarsBarNormal.FindAbove<StarsAutoUpdate>();
        if (counter != null && counter.IsDisplayingEventCurrency)
            return;
        if (m_StarsBarExpanded.IsActive)
        {
            Close();
            return;
        }
        // A banner would cover the list.
        ProgressToasterController.Instance.InihibitToasters();
        ProgressToasterController.Instance.RemoveToaster();
        var canSpend = DailyGoalDeepLinkHelper.FindPurchaseForStars() is not null;
        var quests = QuestManager.Instance;
        // Only the last chapter stays when it is complete.
        var isStoryDone = quests.NumChapterQuests > 0 && quests.NumChapterQuestsCompleted >= quests.NumChapterQuests;
        if (m_Heading != null)
            m_Heading.Text = isStoryDone ? StoryStars.DescribeUseAfterStory() : StoryStars.DescribeNextPrice();
        if (m_PurchaseLabel != null)
            m_PurchaseLabel.Text = StoryStars.NamePurchaseButton();
        SceneNodeView.SetActive(m_WithPurchase, canSpend);
        SceneNodeView.SetActive(m_WithoutPurchase, !canSpend);
        Show(isExpanded: true);
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(Close, popActionOnBackButtonPressed: true);
    }

    /// <summary>A click on a button beside the list closes it and counts. On anything else it only closes the list.</summary>
    public void OnBesideTapped()
    {
        var place = Runtime.Input.Pointer.Position;
        Close();
        if (Runtime.Pointers.FindAt(place)?.Target.Scene == SceneObject.Scene)
            Runtime.Pointers.Click(place);
    }

    /// <summary>Opens something in town that the stars can buy.</summary>
    public void OnSpendTapped()
    {
        if (!AllowsTapNow(OnSpendTapped))
            return;
        Close();
        DailyGoalDeepLinkHelper.FindPurchaseForStars()?.Invoke();
    }

    protected override void Created() => Show(isExpanded: false);

    protected override void Frame()
    {
        // A window has opened over the town, or the player has clicked something else.
        if (m_StarsBarExpanded != null && m_StarsBarExpanded.IsActive
            && (!SceneManager.Instance.IsOnlyLoadedScene(ScenePaths.kMap) || IsElsewhereTouched()))
            Close();
    }

    protected override void Destroyed()
    {
        if (m_StarsBarExpanded != null && m_StarsBarExpanded.IsActive)
            Close();
    }

    private bool IsElsewhereTouched()
    {
        foreach (var touch in Runtime.Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began
                && Runtime.Pointers.FindAt(touch.Position)?.Target.FindAbove<TopHud_Stars>() != this)
                return true;
        }
        return false;
    }

    private void Close()
    {
        AndroidBackButtonManager.UnregisterBackButtonAction(Close);
        ProgressToasterController.InstanceOrNull?.AllowToasters();
        Show(isExpanded: false);
    }

    private void Show(bool isExpanded)
    {
        SceneNodeView.SetActive(m_StarsBarNormal, !isExpanded);
        SceneNodeView.SetActive(m_StarsBarExpanded, isExpanded);
    }
}
