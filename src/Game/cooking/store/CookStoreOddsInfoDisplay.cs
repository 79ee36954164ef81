/*
 * Fills one entry of the odds list, which CookStoreOddsInfoModal copies from a prefab, populates
 * and arranges.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Picture and probability of one possible prize.</summary>
public sealed class CookStoreOddsInfoDisplay : Component
{
    [Authored] internal CanvasTransform m_RootRect = null!;
    [Authored] internal AsyncImageLAF m_Icon = null!;
    [Authored] internal Label m_OddsLabel = null!;

    /// <summary>
    /// Lets the modal measure the entry and place it.
    /// </summary>
    public CanvasTransform RootRect => m_RootRect;

    /// <param name="percentChance">Probability from 0 to 1.</param>
    public static string FormatPercentAmount(float percentChance) => StringUtils.FormatPercent(percentChance * 100);

    /// <inheritdoc cref="FormatPercentAmount"/>
    public void Populate(AssetInfo? icon, float percentChance)
    {
        m_Icon.SetSpriteAsync(icon);
        // A chance of 0.25 is formatted as 25 percent.
        m_OddsLabel.Text = FormatPercentAmount(percentChance);
    }
}
