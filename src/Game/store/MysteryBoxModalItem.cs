/*
 * Displays one chest item, both in the opening scene and in the summary. Populate fills icon and
 * labels, and Write hides a label that has no text. For upgrades, DetermineUpgradeBenefits
 * compares the configuration of the new level with the one before it. HideName and HideEffect then
 * remove what another part of the window shows, so they have to run after Populate, which would
 * switch those labels on again.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Item from a chest, with its benefit.</summary>
public sealed class MysteryBoxModalItem : Component
{
    /// <summary>Width of the description while no other item is beside it.</summary>
    private const float WidthAlone = 400;

    [Authored] internal AsyncImageLAF m_Icon;

    /// <summary>Frame for the portrait of a guest, which ends at the chest.</summary>
    [Authored] internal SceneObject m_PortraitFrame;
    [Authored] internal Label m_NameLabel;
    [Authored] internal Label? m_QuantityIncreaseLabel;
    [Authored] internal Label? m_LevelLabel;
    [Authored] internal Label? m_UpgradeBenefitsLabel;

    /// <summary>Says what a boost does.</summary>
    [Authored] internal Label? m_EffectLabel;

    private static StringManager Texts => StringManager.Instance;

    /// <returns>−1 for anything but an upgrade.</returns>
    public static int DetermineUpgradeLevel(ItemQuantity? item) =>
        item is { type: AwardableItemType.Upgrade, upgradeItem: { } upgrade } ? upgrade.level : -1;

    /// <summary>
    /// Can be called again on the same view for the next item. Null leaves the previous content in
    /// place.
    /// </summary>
    public void Populate(ItemQuantity? item)
    {
        if (item is null)
            return;
        m_Icon.SetSpriteAsync(item.GetLargeIcon());
        // Set on every call, because a reused view may have shown a guest before.
        SceneNodeView.SetActive(m_PortraitFrame, item.type == AwardableItemType.CharacterHearts);
        Write(m_NameLabel, StringUtils.FirstToUpper(item.GetName(displayQuantity: false, displayLevel: false)));
        // Skins and avatar items get no quantity. Others show their duration if they have one,
        // otherwise the item count.
        Write(
            m_QuantityIncreaseLabel,
            item.type is AwardableItemType.CharacterSkin or AwardableItemType.AvatarItem
                ? null
                : item.GetDurationText()
                    ?? Texts.GetString("MysteryBoxModal:ItemCount", item.quantity));
        var level = DetermineUpgradeLevel(item);
        // Anything but an upgrade has level −1, so its label is hidden.
        Write(m_LevelLabel, level >= 1 ? Texts.GetString("MysteryBoxModal:ItemLevel", level) : null);
        Write(m_UpgradeBenefitsLabel, DetermineUpgradeBenefits(item));
        if (m_EffectLabel != null)
            Write(m_EffectLabel, item.GetEffectOfGift());
    }

    /// <summary>Leaves name and quantity to the panel below the item, and moves the description to their place.</summary>
    internal void HideName()
    {
        // The label objects are switched off but keep their positions, which the description needs
        // below.
        SceneNodeView.SetActive(m_NameLabel, false);
        SceneNodeView.SetActive(m_QuantityIncreaseLabel, false);
        if (m_EffectLabel == null || m_QuantityIncreaseLabel == null)
            return;
        m_EffectLabel.Transform.Position = m_QuantityIncreaseLabel.Transform.Position;
        // Replaces the width and keeps the height.
        m_EffectLabel.Transform.SizeDelta = m_EffectLabel.Transform.SizeDelta with { X = WidthAlone };
    }

    /// <summary>Leaves out what the player has read when the item came out of the chest.</summary>
    internal void HideEffect() => SceneNodeView.SetActive(m_EffectLabel, false);

    private static void Write(Label? label, string? text)
    {
        // Null and empty text both hide the label, so callers pass null for what does not apply.
        SceneNodeView.SetActive(label, !string.IsNullOrEmpty(text));
        if (label != null)
            label.Text = text ?? "";
    }

    /// <summary>Improvements over the previous level, one per line.</summary>
    internal static string DetermineUpgradeBenefits(ItemQuantity item)
    {
        // Level 1 has no level before it to compare with, so it gives an empty text, as does
        // anything that is no upgrade.
        if (item is not { type: AwardableItemType.Upgrade, upgradeItem: { level: > 1 and var level } upgrade })
            return "";
        var config = StaticConfigController.Instance;
        // Each difference is taken so that an improvement is positive: capacity and ruin time
        // should grow, processing time and taps should shrink. If the station, the supply or one
        // of the two levels is not found, the guard fails and the last case gives an empty text.
        return string.Join('\n', upgrade.upgradeCategory switch
        {
            ItemQuantity.UpgradeCategory.Station when config.GetStationById(item.refId) is { } station
                && station.GetLevel(level) is { } now && station.GetLevel(level - 1) is { } before => new[]
                {
                    Gain("station_upgrade:benefit_details:capacity", now.maxCapacity - before.maxCapacity),
                    GainInSeconds(
                        "station_upgrade:benefit_details:speed",
                        before.processingTimeInMilliseconds - now.processingTimeInMilliseconds),
                    GainInSeconds(
                        "station_upgrade:benefit_details:ruin_time",
                        now.destructionTimeInMilliseconds - before.destructionTimeInMilliseconds),
                    Gain("station_upgrade:benefit_details:num_taps", before.taps - now.taps),
                }.OfType<string>(),
            ItemQuantity.UpgradeCategory.Supply when config.GetSupplyById(item.refId) is { } supply
                && supply.GetLevel(level) is { } now && supply.GetLevel(level - 1) is { } before => new[]
                {
                    Gain("supply_upgrade:benefit_details:payout", now.payout - before.payout),
                }.OfType<string>(),
            _ => [],
        });
    }

    /// <summary>
    /// Null for no change or a loss, which OfType then drops from the list. GainInSeconds rounds
    /// first: 1300 ms is 5.2 quarters, rounded to 5, so 1.25 s; 100 ms rounds to 0 and gives no
    /// line.
    /// </summary>
    private static string? Gain(string locId, double gain) =>
        gain > 0 ? Texts.GetString(locId, [StringUtils.FormatNumber(gain, 2, trimTrailingZeros: true)]) : null;

    /// <summary>Rounded to quarters of a second.</summary>
    private static string? GainInSeconds(string locId, int milliseconds) =>
        Gain(locId, Math.Round(milliseconds / 250.0) / 4);
}
