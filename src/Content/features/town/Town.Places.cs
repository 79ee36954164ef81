using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>What the player builds up. Tables name the places and their looks, places.json and its neighbours.</remarks>
internal sealed partial class Town
{
    private const string NewLookSound = "event:/sfx/map/common_ui/map_object_change";

    /// <summary>Its drawings are on an atlas of their own, like those of each quarter.</summary>
    private Artwork Work => m_Build.Art("town/building");

    /// <summary>Where a thing stands. Below 0 it is mirrored.</summary>
    private readonly record struct Site(float X, float Y, float Size = 1);

    private void AddPlaces()
    {
        var oldTown = m_Build.Art("town/old-town");
        var terrace = AddPlace("diner_terrace", oldTown, new(506, 796), "terrace", "coral", "teal", "butter");
        AddMarker(terrace, 6, -64);
    }

    /// <summary>A place with one drawing for each look: "terrace-default", "terrace-coral" …</summary>
    private GroupSelector AddPlace(string name, Artwork art, Site site, string drawing, params string[] looks) =>
        AddPlace(
            name, art, site, [(MapItem.DefaultName, $"{drawing}-default"), .. looks.Select(l => (l, $"{drawing}-{l}"))]);

    /// <summary>
    /// A place stands once or more often in town; the player sees all that have its name change together. Holding it
    /// lets him choose another look.
    /// </summary>
    /// <param name="looks">By the names that the tables give them. The first is what is there at the start.</param>
    private GroupSelector AddPlace(
        string name, Artwork art, Site site, params ReadOnlySpan<(string Look, string Drawing)> looks)
    {
        var place = Spot(name, Root, site.X, site.Y, site.Size);
        var selector = place.AddComponent<GroupSelector>();
        selector.stateChangeSfx = NewLookSound;
        place.AddComponent<MapGroupButton>().allowTapReactionInDefault = true;
        place.AddComponent<TapReactionPunch>().soundId = PokeSound;
        Outline(place, art.SpriteOf(looks[^1].Drawing));
        foreach (var (look, drawing) in looks)
        {
            var state = SceneObject.Draft(look, place);
            state.IsActive = look == MapItem.DefaultName;
            Show(state, art, drawing);
        }
        return selector;
    }

    /// <summary>A part of a look, placed from where its place stands.</summary>
    private static SpriteRenderer Show(SceneObject state, Artwork art, string drawing, float x = 0, float y = 0)
    {
        var shown = Spot(drawing, state, x, y).AddComponent<SpriteRenderer>();
        shown.Sprite = art.SpriteOf(drawing);
        return shown;
    }

    /// <summary>Calls the player to a place that he can build up for the first time.</summary>
    private void AddMarker(GroupSelector place, float x, float y)
    {
        // It is there in all states of the place but this.
        var holder = SceneObject.Draft("!" + GroupSelector.ConstructionName, place.SceneObject);
        var marker = Show(holder, Work, "build-marker", x, y);
        marker.SceneObject.Name = $"Marker {place.GroupName}";
        marker.SortingLayer = s_Signs;
        marker.SceneObject.AddComponent<ExtraMapChange>().mapTapPriority = RestaurantPriority + 1;
        marker.SceneObject.AddComponent<MapIgnoreForZoomCalculation>();
        marker.SceneObject.AddComponent<CircleCollider>().Radius = 40 / Artwork.PixelsPerUnit;
        marker.SceneObject.GetComponent<CircleCollider>()!.Offset = Local(0, -36);
        Sway(marker.SceneObject, 0, 5, 1.6f);
    }
}
