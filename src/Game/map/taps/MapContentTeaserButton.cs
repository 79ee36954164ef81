using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The sign of a restaurant that is still closed. A tap tells what it is going to be.</summary>
public sealed class MapContentTeaserButton : MapTap
{
    [Authored] internal int venueId;

    public override bool OnMapTap(Event tapEvent, Vector2 hitPt) =>
        tapEvent == Event.Tap
        && !LevelSelectionController.IsVenueUnlocked(venueId)
        && DeepLinkHelper.NavigateToVenueContentTeaser(venueId);
}
