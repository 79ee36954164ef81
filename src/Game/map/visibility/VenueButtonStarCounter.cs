using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Writes how many stars the player has earned in a restaurant.</summary>
public sealed class VenueButtonStarCounter : Component
{
    /// <summary>None: that of its own object.</summary>
    [Authored] internal WorldLabel? countText;

    [Authored] internal int venueId;

    protected override void Started()
    {
        if (countText == null)
            countText = GetComponent<WorldLabel>();
        if (countText != null)
            countText.Text = PlayerDataController.Instance.GetStarEarnedCount(venueId).ToString(CultureInfo.InvariantCulture);
    }
}
