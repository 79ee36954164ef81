using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// A restaurant in which levels are played. Its class stands in a folder of its own below <c>venues</c>, together with
/// all that only this venue has, and the build finds it.
/// </summary>
internal abstract class VenueContent
{
    public static IReadOnlyList<VenueContent> All { get; } =
    [
        .. typeof(VenueContent).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(VenueContent)))
            .Select(type => (VenueContent)Activator.CreateInstance(type)!)
            .OrderBy(venue => venue.Id),
    ];

    /// <summary>As in the configuration.</summary>
    public abstract int Id { get; }

    /// <summary>For authors.</summary>
    public abstract string Name { get; }

    public virtual Venue.Archetype Archetype => Venue.Archetype.Diner;

    /// <summary>The drawing of its house in town, which stands for it in menus too.</summary>
    public abstract string House { get; }

    /// <summary>Drawings of the UI kit that its room shows too.</summary>
    public virtual IReadOnlyList<string> Lent => [];

    /// <summary>Says what stands where.</summary>
    public abstract void Furnish(VenueBuilder floor);
}
