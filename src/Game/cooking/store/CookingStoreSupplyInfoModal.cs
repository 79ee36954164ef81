/*
 * Fills a window about one supply with its name, level, payout and large picture. Show opens it
 * and runs Populate, which writes nothing if the supply or its level is null.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class CookingStoreSupplyInfoModal : KitchenItemModal
{
    [Authored] internal Label m_SupplyName = null!;
    [Authored] internal Label m_SupplyLevel = null!;
    [Authored] internal Label m_SupplyValue = null!;
    [Authored] internal AsyncImageLAF m_SupplyIcon = null!;

    public static void Show(Supply? supply, SupplyLevel? level, LevelPath cookingLevel) =>
        Show<CookingStoreSupplyInfoModal>(
            ScenePaths.kCookingStoreSupplyInfoModal, cookingLevel, modal => modal.Populate(supply, level, cookingLevel));

    public void Populate(Supply? supply, SupplyLevel? level, LevelPath cookingLevel)
    {
        CookingLevel = cookingLevel;
        if (supply is null || level is null)
            return;
        m_SupplyName.Localize(supply.locIdName);
        m_SupplyLevel.Text = DescribeLevel(
            PlayerDataController.Instance.GetSupplyLevel(supply.id, inVenue: cookingLevel.venueId), level.level);
        m_SupplyValue.Text = StringUtils.FormatNumber(level.payout);
        // The plain icon stands in for a missing store icon. CloseUpOf adds "-large" to its name,
        // or returns null if both are missing.
        m_SupplyIcon.SetSpriteAsync(CookingStoreItemSlot.CloseUpOf(level.storeIcon ?? level.icon));
    }
}
