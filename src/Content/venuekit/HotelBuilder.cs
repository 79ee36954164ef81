namespace Marrowick.Content;

/// <summary>
/// Builds a hotel: a restaurant whose guests have rooms instead of tables, bring luggage, and take the lift upstairs.
/// </summary>
internal sealed partial class HotelBuilder(VenueContent venue, ContentBuild build) : RestaurantBuilder(venue, build);
