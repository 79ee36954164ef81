using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Chooses the sprite of a supply. In cooking venues, a composite dish is drawn as a stack of its parts.
/// </summary>
public static class SupplySpriteComposerUtils
{
    private static readonly int[] s_NeverComposedSupplyIds = [441, 442, 443];

    private static readonly Dictionary<string, string> s_AssetNameReplacments = new()
    {
        ["qmx_shakes_ingredient_english_muffin"] = "qmx_shakes_sticker_english_muffin",
        ["qmx_shakes_cooked_egg"] = "qmx_shakes_sticker_cooked_egg",
        ["qmx_shakes_ingredient_everything_bagel"] = "qmx_shakes_sticker_everything_bagel",
    };

    private static readonly Dictionary<string, SupplySpecificStickerOffsetInfo> s_SupplySpecificStickerOffsets = new()
    {
        ["qmx_shakes_sticker_english_muffin"] = new(new(0, 0.08f), default),
        ["qmx_shakes_sticker_cooked_egg"] = new(new(0, 0.05f), default),
        ["qmx_shakes_sticker_avocado"] = new(default, new(0, -0.02f)),
        ["qmx_shakes_sticker_cheese"] = new(default, new(0, -0.01f)),
        ["qmx_shakes_sticker_spinach"] = new(default, new(0, 0.03f)),
        ["qmx_shakes_sticker_ham"] = new(new(0, 0.04f), new(0, 0.03f)),
        ["qmx_shakes_sticker_blue"] = new(new(0, 0.07f), new(0, -0.07f)),
        ["qmx_shakes_sticker_chocolate"] = new(new(0, 0.07f), new(0, -0.07f)),
        ["qmx_shakes_sticker_sprinkles"] = new(default, new(0, -0.03f)),
        ["qmx_shakes_sticker_bacon"] = new(default, new(0.04f, 0.04f)),
        ["qmx_shakes_cooked_donut"] = new(new(0, 0.11f), default),
        ["qmx_shakes_sticker_vanilla"] = new(new(0, 0.07f), new(0, -0.07f)),
        ["qmx_shakes_sticker_holiday_sprinkles"] = new(default, new(0, -0.03f)),
        ["qmx_shakes_sticker_everything_bagel"] = new(new(0, -0.05f), default),
        ["qmx_shakes_sticker_hot_sauce"] = new(default, new(0, -0.05f)),
        ["qmx_juffa_sticker_seaweed"] = default,
        ["qmx_juffa_sticker_rice"] = default,
        ["qmx_juffa_sticker_bulgogi_beef"] = new(new(0.02f, 0.5f), new(0, -0.2f)),
        ["qmx_juffa_sticker_kimchi"] = default,
        ["qmx_juffa_sticker_purple_cabbage"] = default,
    };

    /// <summary>Updates the sprite. If the supply has none, the current one is kept.</summary>
    public static void TryReplaceSpriteNames(GameEntity supplyEntity, Supply supply, GameContext context)
    {
        if (HasCompositionWhileInCookingLevel(supply) && !s_NeverComposedSupplyIds.Contains(supply.id))
        {
            Compose(supplyEntity, supply, context);
        }
        else if (TryGetSupplyLevelIcon(supply, out var icon))
        {
            RemoveChildStickers(supplyEntity, context);
            ReplaceChildSpriteName(icon.bundle, icon.name, context, supplyEntity);
        }
    }

    public static bool HasCompositionWhileInCookingLevel(Supply? supply) =>
        supply is { composition.Length: > 1 } && CookingUtils.IsInCookingLevel();

    /// <summary>Returns the icon for the player's level of the supply, or that of the first level.</summary>
    public static bool TryGetSupplyLevelIcon(Supply? supply, out AssetInfo icon)
    {
        var level = supply is null
            ? null
            : PlayerDataController.Instance.GetSupplyLevelByIdAndLevel(supply.id, -1, allowAlternate: true);
        AssetInfo?[] choices = level is null ? [] : [level.icon, supply!.GetFirstLevel()?.icon];
        icon = choices.FirstOrDefault(StaticConfigController.HasAssetInfo) ?? new AssetInfo();
        return StaticConfigController.HasAssetInfo(icon);
    }

    public static bool TryGetReplacedSupplyIcon(Supply? supply, out AssetPath icon)
    {
        var hasIcon = TryGetSupplyLevelIcon(supply, out var info);
        icon = hasIcon ? new AssetPath(info.bundle, TryReplaceAssetName(info.name)) : default;
        return hasIcon;
    }

    /// <summary>Returns the alternative asset of parts that look different on top of others.</summary>
    public static string TryReplaceAssetName(string assetName) =>
        s_AssetNameReplacments.GetValueOrDefault(assetName, assetName);

    public static SupplySpecificStickerOffsetInfo? TryGetSupplySpecificStickerOffsetInfo(string? assetName) =>
        assetName is not null && s_SupplySpecificStickerOffsets.TryGetValue(assetName, out var offsets) ? offsets : null;

    /// <summary>Changes the sprite of the first entity that has one, starting at the parent.</summary>
    public static void ReplaceChildSpriteName(
        string bundleName, string assetName, GameContext context, GameEntity spriteParentEntity)
    {
        if (GameNodeUtils.FindFirst(spriteParentEntity, context, HasSprite) is { } entity)
            EntitySpriteUtils.ReplaceName(entity, bundleName, assetName);
    }

    /// <summary>Adds a part on top of another, or changes an existing one.</summary>
    public static GameEntity AddChildIcon(GameEntity parentEntity, AssetPath icon, GameContext context)
    {
        var below = GameNodeUtils.FindFirst(parentEntity, context, HasSprite);
        var topping = TryGetSupplySpecificStickerOffsetInfo(below is { hasAsset: true } ? below.asset.assetName : null)
            ?.toppingOffset ?? default;
        var sticker = GameNodeUtils.FindFirst(parentEntity, context, IsSticker, excludeRoot: true)
            ?? context.CreateEntity();
        var view = EntityAssetPoolerUtils.View(sticker, AssetInBundle.kSupplyIngredientSticker);
        if (view != null)
            view.Transform.LocalScale = Vector3.One;
        if (view != null && TryGetSupplySpecificStickerOffsetInfo(icon.name) is { } own)
            view.Transform.LocalPosition =
                new Vector3(topping + own.baseOffset, view.Transform.LocalPosition.Z);
        EntityGameObjectUtils.AddChild(parentEntity, sticker, context, isResetPosition: false);
        if (view != null)
            LayOn(below, view);
        ReplaceChildSpriteName(icon.bundle!, icon.name!, context, sticker);
        return sticker;
    }

    public static void RemoveChildStickers(GameEntity supplyEntity, GameContext context) =>
        GameNodeUtils.VisitBottomUp(supplyEntity, context, static entity =>
        {
            if (IsSticker(entity))
                entity.ReplaceDelayedDestroy(0);
        });

    /// <summary>Scales the upper parts when the lowest one has been fitted into a box.</summary>
    public static void FitStickers(GameEntity supplyEntity, GameContext context)
    {
        var renderer = supplyEntity.sprite.renderer;
        var sticker = GameEntityLink.GetLinkedTransform(
            GameNodeUtils.FindFirst(supplyEntity, context, IsSticker, excludeRoot: true));
        if (sticker == null || renderer == null || renderer.Sprite == null || renderer.Size is not { } size)
            return;
        var scale = size.X / renderer.Sprite.Size.X;
        sticker.LocalScale = new Vector3(scale, scale, 1);
    }

    public static void PoolIngredientSticker(AssetPooler assetPooler) =>
        assetPooler.PoolAsync(AssetInBundle.kSupplyIngredientSticker, 1);

    private static bool HasSprite(GameEntity entity) =>
        entity.hasSprite || GameEntityLink.GetLinkedMonoBehaviour<SpriteRenderer>(entity) != null;

    /// <summary>
    /// Returns whether the entity is a part. Its sprite is on a child, so its asset is still the template.
    /// </summary>
    private static bool IsSticker(GameEntity entity) =>
        entity.hasAsset && entity.asset.bundleName == AssetInBundle.kSupplyIngredientSticker.bundle
        && entity.asset.assetName == AssetInBundle.kSupplyIngredientSticker.name;

    private static void LayOn(GameEntity? below, SceneObject sticker)
    {
        var (lower, upper) = (GameEntityLink.GetLinkedMonoBehaviour<SpriteRenderer>(below), sticker.FindBelow<SpriteRenderer>());
        if (lower != null && upper != null)
            (upper.SortingLayer, upper.SortingOrder) = (lower.SortingLayer, lower.SortingOrder + 1);
    }

    private static void Compose(GameEntity supplyEntity, Supply supply, GameContext context)
    {
        // Attached to the sprite itself, so that the parts fit together at any scale.
        if (GameNodeUtils.FindFirst(supplyEntity, context, HasSprite) is not { } parent)
            return;
        var (isFirst, parts) = (true, supply.composition.Select(StaticConfigController.Instance.GetSupplyById));
        foreach (var part in parts)
        {
            if (!TryGetReplacedSupplyIcon(part, out var icon))
                continue;
            if (isFirst)
                ReplaceChildSpriteName(icon.bundle!, icon.name!, context, parent);
            else
                parent = AddChildIcon(parent, icon, context);
            isFirst = false;
        }
        // Parts may be left over from a dish with more of them.
        foreach (var surplus in GameNodeUtils.GetChildren(parent, context).Where(child => child != parent))
            RemoveChildStickers(surplus, context);
    }

    /// <summary>Offsets for parts whose sprites are not drawn at the right position.</summary>
    /// <param name="toppingOffset">Offset of the part on top.</param>
    /// <param name="baseOffset">Offset of the part itself.</param>
    public readonly record struct SupplySpecificStickerOffsetInfo(Vector2 toppingOffset, Vector2 baseOffset);
}
