/*
 * Maps venue ids to scene paths and recognises venue scenes by name. The names are collected once
 * through SceneOf, so both directions follow the same rules.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Paths of the scenes in which levels are played.</summary>
public static class VenueSceneUtils
{
    public static readonly Func<Scene, bool> IsVenueFunc = IsVenue;

    /// <summary>
    /// SceneOf has a path for each id in VenueIds, so the value is never null here. Id 10 gives
    /// "Venue_Cooking_2", while a listed id 12 would give "Venue_12".
    /// </summary>
    private static readonly HashSet<string> s_VenueNames =
        [.. AssetInBundle.VenueIds.Select(static id => SceneOf(id)!.Value.name!)];

    public static bool IsVenue(Scene scene) => IsVenue(scene.Name);

    public static bool IsVenue(string sceneName) => s_VenueNames.Contains(sceneName);

    /// <summary>Returns null for an invalid venue id.</summary>
    public static AssetPath? SceneOf(int venueId) => venueId switch
    {
        9 => new("bundle_venue_cooking_multiserve_1_scene", "Venue_Cooking_Multiserve_1"),
        10 => new("bundle_venue_cooking_2_scene", "Venue_Cooking_2"),
        901 => new("bundle_venue_cooking_3_scene", "Venue_Cooking_3"),
        _ when AssetInBundle.VenueIds.Contains(venueId) => new($"bundle_venue_{venueId}_scene", $"Venue_{venueId}"),
        _ => null,
    };
}
