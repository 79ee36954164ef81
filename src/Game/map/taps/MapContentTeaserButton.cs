using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sign of a restaurant that is not open yet. A tap announces it.</summary>
public sealed class MapContentTeaserButton : MapTap
{
    [Authored] internal int venueId;

    public override bool OnMapTap(Event tapEvent, Vector2 hitPt) =>
        tapEvent == Event.Tap
        && !LevelSelectionController.IsVenueUnlocked(venueId)
        && DeepLinkHelper.NavigateToVenueContentTeaser(venueId);
}
