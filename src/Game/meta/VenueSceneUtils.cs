using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Knows the scenes in which levels are played.</summary>
public static class VenueSceneUtils
{
    public static readonly Func<Scene, bool> IsVenueFunc = IsVenue;

    private static readonly HashSet<string> s_VenueNames =
    [
        .. Enumerable.Range(1, 59).Except([9, 10]).Append(100).Select(id => $"Venue_{id}"),
        "Venue_Cooking_Multiserve_1", "Venue_Cooking_2", "Venue_Cooking_3",
    ];

    public static bool IsVenue(Scene scene) => IsVenue(scene.Name);

    public static bool IsVenue(string sceneName) => s_VenueNames.Contains(sceneName);
}
