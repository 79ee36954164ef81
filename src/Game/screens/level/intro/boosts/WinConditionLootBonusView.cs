/*
 * Keeps the loot display in step with the number of selected boosts. While enabled it follows the
 * selection event, and each change passes the count to the shared bonus object, from which texts
 * and visibility are then read.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the extra earnings from the selected boosts.</summary>
public sealed class WinConditionLootBonusView : Component
{
    [Authored] internal Label m_BaseLabel;
    [Authored] internal Label m_BonusLabel;
    [Authored] internal SceneObject m_ActionableRoot;
    [Authored] internal SceneObject m_BaseLoot;
    [Authored] internal SceneObject m_BonusLoot;

    private static WinConditionLootBonus Bonus => WinConditionLootBonus.Instance;

    public void UpdateSelected(List<int> selectedBoostIds)
    {
        // Must come before the reads below, which take their results from the same object. Only
        // the count matters here, not which boosts were chosen.
        Bonus.SetNumBoostsSelected(selectedBoostIds.Count);
        m_BaseLabel.Text = Bonus.FormatBase();
        m_BonusLabel.Text = Bonus.FormatBonus();
        UpdateActive();
    }

    public void UpdateActive()
    {
        SceneNodeView.SetActive(m_ActionableRoot, Bonus.Actionable);
        SceneNodeView.SetActive(m_BaseLoot, !Bonus.HasBonus);
        SceneNodeView.SetActive(m_BonusLoot, Bonus.HasBonus);
    }

    protected override void Enabled()
    {
        LevelPackageConsumer<Boost>.OnItemsSelected += UpdateSelected;
        // Catches up with selections made while the view was not subscribed.
        UpdateSelected(PlayerDataController.Instance.BoostConsumer.SelectedItems);
    }

    protected override void Disabled() => LevelPackageConsumer<Boost>.OnItemsSelected -= UpdateSelected;
}
