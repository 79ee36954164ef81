/*
 * Reads numbers from text fields and sends one request, either to raise an upgrade or to set a
 * guest's loyalty. Both button handlers send nothing unless all their fields parse. Bad input and
 * the server's answer both end in ShowResult, which writes the label.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Upgrades one dish, station or guest loyalty.</summary>
public sealed class CheatsSingleUpgrade : Component
{
    /// <summary>Options in the order of <see cref="VenueUpgradeRequest.Type"/>.</summary>
    [Authored] internal Dropdown m_TypeDropdown = null!;

    [Authored] internal InputField m_VenueIdInput = null!;
    /// <summary>
    /// Serves both buttons: one sends it as the id of the thing to upgrade, the other as a
    /// character id.
    /// </summary>
    [Authored] internal InputField m_RefIdInput = null!;
    [Authored] internal InputField m_LoyaltyInput = null!;
    [Authored] internal Label m_ResultLabel = null!;

    public void OnIncrementPressed()
    {
        if (ReadNumber(m_VenueIdInput) is { } venueId && ReadNumber(m_RefIdInput) is { } refId)
            CheatsHttpController.IncrementVenueUpgrade(
                venueId, refId, (VenueUpgradeRequest.Type)m_TypeDropdown.Index, ShowResult);
        else
            ShowResult(null);
    }

    public void OnSetLoyaltyPressed()
    {
        if (ReadNumber(m_VenueIdInput) is { } venueId && ReadNumber(m_RefIdInput) is { } characterId
            && ReadNumber(m_LoyaltyInput) is { } level)
            CheatsHttpController.SetCharacterLoyalty(venueId, characterId, level, ShowResult);
        else
            ShowResult(null);
    }

    /// <summary>
    /// Null stands for empty text, text that is no whole number, or a number outside the range of
    /// int.
    /// </summary>
    private static int? ReadNumber(InputField field) => int.TryParse(field.Text, out var number) ? number : null;

    private void ShowResult(int? level)
    {
        // The answer can arrive after this component was destroyed, and then the label must not be
        // touched.
        if (Live.Exists(this))
            m_ResultLabel.Text = level is null ? "There is no such level." : $"Level {level}";
    }
}
