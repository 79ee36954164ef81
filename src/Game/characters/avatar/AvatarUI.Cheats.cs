/*
 * Lets a developer play any of the figure's animations, show all avatar items and request every
 * item from the server. StartCheats, called when the wardrobe screen starts, switches the controls
 * on or off and fills them. The unlock button counts its answers in two fields and refreshes the
 * slots once, after the last one.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Developer controls, active only while cheats are enabled.</remarks>
public sealed partial class AvatarUI
{
    [Authored] internal Dropdown m_CheatsAnimationLabelDropdown;
    [Authored] internal Button m_CheatsShowAllbutton;
    [Authored] internal Button m_CheatUnlockAllButton;

    private int m_CheatNumItemsToUnlock;
    private int m_CheatNumItemsUnlocked;

    public void OnAnimationSelected(int index)
    {
        // The index is a position in Clips, so the dropdown must list the clips in that order. An
        // index outside the list does nothing.
        if (m_PimsyAnimation.Data != null && m_PimsyAnimation.Data.Clips.ElementAtOrDefault(index) is { } clip)
            SkeletonUtils.Play(m_PimsyAnimation, clip.Name, true, null);
    }

    public void OnCheatsShowAllButtonPressed()
    {
        var cheats = CheatsController.Instance;
        cheats.SetShowAllAvatarItems(!cheats.GetShowAllAvatarItems());
        ColourShowAllButton();
    }

    public void OnCheatsUnlockAllButtonPressed()
    {
        var items = StaticConfigController.Instance.GetAllAvatarItems();
        (m_CheatNumItemsToUnlock, m_CheatNumItemsUnlocked) = (items.Count, 0);
        // Hidden while requests are running, because another press would reset the counters under
        // them.
        SceneNodeView.SetActive(m_CheatUnlockAllButton, false);
        foreach (var item in items)
            AvatarHttpController.Instance.IssueClosetItemPurchaseRequest(item.id, OnCheatItemUnlocked);
    }

    private void OnCheatItemUnlocked(bool succeeded, AvatarClosetUpdateResponse? response)
    {
        // The count goes up only on success. With 3 items, the first two answers return here and
        // the third goes on. The check for a living object comes last, since answers can arrive
        // after the screen is gone.
        if (!succeeded || ++m_CheatNumItemsUnlocked < m_CheatNumItemsToUnlock || !Live.Exists(this))
            return;
        SceneNodeView.SetActive(m_CheatUnlockAllButton, true);
        RefreshAllAvatarItemSlots.Post();
    }

    private void StartCheats()
    {
        var areOn = CheatsController.Instance.Enabled;
        SceneNodeView.SetActive(m_CheatsAnimationLabelDropdown, areOn);
        SceneNodeView.SetActive(m_CheatsShowAllbutton, areOn);
        SceneNodeView.SetActive(m_CheatUnlockAllButton, areOn);
        if (!areOn)
            return;
        ColourShowAllButton();
        // Names are added in the order of Clips, on which OnAnimationSelected relies.
        if (m_PimsyAnimation.Data != null)
            DropdownUtils.PopulateOptionsFromObjects(
                [.. m_PimsyAnimation.Data.Clips.Select(static clip => clip.Name)], -1, m_CheatsAnimationLabelDropdown,
                null);
    }

    private void ColourShowAllButton()
    {
        var face = m_CheatsShowAllbutton.SceneObject.FindBelow<Image>();
        // Green while all items are shown, red otherwise.
        if (face != null)
            face.Colour = CheatsController.Instance.GetShowAllAvatarItems() ? new Colour(0, 1, 0) : new Colour(1, 0, 0);
    }
}
