/*
 * Lists those level rewards of a guest that unfold into more than one item, in a scene that can be
 * closed. Populate fills a fixed set of authored cells, hides the unused ones and shortens the
 * scroll content to match. While this is enabled, the Android back button runs the same
 * OnCloseButton as the close action.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Contents of the guest's level rewards that consist of several items.</summary>
public sealed class CharacterLevelRewardsList : Component
{
    [Authored] internal List<CharacterLevelUpRewardInfoCell> m_RewardInfoCells = [];
    [Authored] internal CanvasTransform m_ScrollViewContentRect;

    private bool m_DidResizeContent;

    /// <summary>
    /// The first id is skipped and repeated ids count once, so ids 3, 7, 7, 9 lead to lookups of 7
    /// and 9. OfType then drops ids for which no reward was found.
    /// </summary>
    public static List<RewardForClient> GetCharacterLevelUpLootBoxRewards(Character character) =>
    [
        .. CharacterDataUtils.GetAllCharacterLevelRewardIds(character).Skip(1).Distinct()
            .Select(RewardManager.Instance.GetRewardSync)
            .OfType<RewardForClient>()
            .Where(static reward => CharacterLevelUpRewardInfoCell.Unfold(reward).Count > 1),
    ];

    public void Populate(Character character)
    {
        var rewards = GetCharacterLevelUpLootBoxRewards(character);
        foreach (var (i, cell) in m_RewardInfoCells.Index())
        {
            cell.SceneObject.IsActive = i < rewards.Count;
            if (i < rewards.Count)
                cell.SetInfo(rewards[i]);
        }
        ResizeContentRect(Math.Min(rewards.Count, m_RewardInfoCells.Count));
    }

    public void OnCloseButton()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        SceneManager.Instance.PopScene(SceneObject.Scene);
    }

    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCloseButton, popActionOnBackButtonPressed: true);

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButton);

    private void ResizeContentRect(int used)
    {
        // The height is subtracted from the current size, so doing it twice would cut off cells.
        // With 8 cells of height 100 and 5 in use, the content loses 300.
        if (m_DidResizeContent || used >= m_RewardInfoCells.Count)
            return;
        m_DidResizeContent = true;
        var height = ((CanvasTransform)m_RewardInfoCells[0].Transform).Size.Y;
        m_ScrollViewContentRect.SizeDelta -= new System.Numerics.Vector2(0, height * (m_RewardInfoCells.Count - used));
    }
}
