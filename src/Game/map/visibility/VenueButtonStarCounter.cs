using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the number of stars that the player has earned in a restaurant.</summary>
public sealed class VenueButtonStarCounter : Component
{
    /// <summary>Null for the label on the same object.</summary>
    [Authored] internal WorldLabel? countText;

    [Authored] internal int venueId;

    protected override void Started()
    {
        if (countText == null)
            countText = GetComponent<WorldLabel>();
        if (countText != null)
            countText.Text = StringUtils.FormatNumber(PlayerDataController.Instance.GetStarEarnedCount(venueId));
    }
}
