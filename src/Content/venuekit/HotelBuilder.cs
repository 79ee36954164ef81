using System.Numerics;

namespace Marrowick.Content;

/// <summary>
/// Builds a hotel: a restaurant whose guests have rooms instead of tables, bring luggage, and take the lift upstairs.
/// </summary>
internal sealed partial class HotelBuilder(VenueContent venue, ContentBuild build) : RestaurantBuilder(venue, build)
{
    /// <summary>In the hall, as guests upstairs can be chosen too.</summary>
    private protected override Vector2 ChoicePlace => new(1000, 900);
}
