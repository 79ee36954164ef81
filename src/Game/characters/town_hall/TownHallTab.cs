using Marrowick.Engine;

namespace Marrowick.Game;

public class TownHallTab : Component
{
    [Authored] internal SceneObject m_TabOn;
    [Authored] internal SceneObject m_TabOff;
    [Authored] internal Button m_TabButton;
    [Authored] internal TownHallTabContents m_Contents;

    /// <summary>Has a label for the number. Null for a tab on which nothing has to be done.</summary>
    [Authored] internal SceneObject? m_Badge;

    public TownHallTabContents Contents => m_Contents;

    /// <summary>Marks items as seen only on the visible tab.</summary>
    public void EnableTab()
    {
        LocalSaveManager.Instance.MementoViewedCountChangedEvent += UpdateBadgeLabel;
        LocalSaveManager.Instance.TownHallCustomizationViewedCountChangedEvent += UpdateBadgeLabel;
        Show(true);
    }

    public void DisableTab()
    {
        StopListening();
        Show(false);
    }

    public bool IsShown() => !m_TabButton.IsInteractable;

    public void UpdateBadgeLabel()
    {
        if (m_Badge == null)
            return;
        var count = m_Contents.GetBadgeCount();
        ShowCount(m_Badge, count);
        // The hint is about the number.
        HoverHint.SetText(SceneObject, count > 0 ? null : "");
    }

    /// <summary>Hides the badge when there is nothing to count.</summary>
    internal static void ShowCount(SceneObject? badge, int count)
    {
        SceneNodeView.SetActive(badge, count > 0);
        if (count > 0 && badge != null && badge.FindBelow<Label>(withInactive: true) is var label && label != null)
            label.Text = StringUtils.FormatNumber(count);
    }

    public void TabButtonPressed()
    {
        var screen = SceneObject.FindAbove<TownHallModal>();
        if (screen != null)
            screen.SwitchTabs(this, -1, null);
    }

    public virtual void OnBuyButtonPressed() => m_Contents.OnBuyButtonPressed();

    protected override void Created() => UpdateBadgeLabel();

    protected override void Destroyed() => StopListening();

    private void StopListening()
    {
        if (LocalSaveManager.InstanceOrNull is not { } save)
            return;
        save.MementoViewedCountChangedEvent -= UpdateBadgeLabel;
        save.TownHallCustomizationViewedCountChangedEvent -= UpdateBadgeLabel;
    }

    private void Show(bool isOpen)
    {
        SceneNodeView.SetActive(m_TabOn, isOpen);
        SceneNodeView.SetActive(m_TabOff, !isOpen);
        m_TabButton.IsInteractable = !isOpen;
        SceneNodeView.SetActive(m_Contents, isOpen);
    }
}
