using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Chooses the picture of a supply.</summary>
public static class SupplySpriteComposerUtils
{
    /// <summary>A supply without a picture keeps the one that it shows.</summary>
    public static void TryReplaceSpriteNames(GameEntity supplyEntity, Supply supply, GameContext context)
    {
        if (TryGetSupplyLevelIcon(supply, out var icon))
            ReplaceChildSpriteName(icon.bundle, icon.name, context, supplyEntity);
    }

    /// <summary>That of the player's level; if that has none, that of the first.</summary>
    public static bool TryGetSupplyLevelIcon(Supply? supply, out AssetInfo icon)
    {
        var level = supply is null
            ? null
            : PlayerDataController.Instance.GetSupplyLevelByIdAndLevel(supply.id, -1, allowAlternate: true);
        AssetInfo?[] choices = level is null ? [] : [level.icon, supply!.GetFirstLevel()?.icon];
        icon = choices.FirstOrDefault(StaticConfigController.HasAssetInfo) ?? new AssetInfo();
        return StaticConfigController.HasAssetInfo(icon);
    }

    /// <summary>Of the first entity, from the parent down, that shows a sprite.</summary>
    public static void ReplaceChildSpriteName(
        string bundleName, string assetName, GameContext context, GameEntity spriteParentEntity)
    {
        if (GameNodeUtils.FindFirst(spriteParentEntity, context, HasSprite) is { } entity)
            EntitySpriteUtils.ReplaceName(entity, bundleName, assetName);
    }

    public static void PoolIngredientSticker(AssetPooler assetPooler) =>
        assetPooler.PoolAsync(AssetInBundle.kSupplyIngredientSticker, 1);

    private static bool HasSprite(GameEntity entity) =>
        entity.hasSprite || GameEntityLink.GetLinkedMonoBehaviour<SpriteRenderer>(entity) != null;
}
