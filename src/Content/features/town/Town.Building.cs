using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Building blocks of all places that can be upgraded.</remarks>
internal sealed partial class Town
{
    /// <summary>Heights of the signs on scaffolds, in pixels.</summary>
    private const int SmallHeight = 90, LargeHeight = 150;

    /// <summary>Drawings of signs and scaffolds for construction.</summary>
    private Artwork Work => m_Build.Art("town/building");

    /// <summary>Adds a place with one drawing for each look: "terrace-default", "terrace-coral" …</summary>
    private GroupSelector AddPlace(string name, Artwork art, Site site, string drawing, params string[] looks) =>
        AddPlace(name, art, site, [.. looks.Prepend(MapItem.DefaultName).Select(look => (look, $"{drawing}-{look}"))]);

    /// <summary>
    /// Adds a place. Several objects may share its name, and change together. A long press lets the player choose
    /// another look.
    /// </summary>
    /// <param name="looks">Names of the looks as in the tables. The first is the initial one.</param>
    private GroupSelector AddPlace(
        string name, Artwork art, Site site, params ReadOnlySpan<(string Look, string Drawing)> looks)
    {
        var place = MakePlace(name, Root, site);
        Outline(place.SceneObject, art.SpriteOf(looks[^1].Drawing));
        foreach (var (look, drawing) in looks)
            AddLook(place, look, art, drawing);
        return place;
    }

    /// <summary>Adds a place on the ground that people walk over, or swim in.</summary>
    private GroupSelector AddFlatPlace(string name, Artwork art, Site site, string drawing, params string[] looks)
    {
        var place = AddPlace(name, art, site, drawing, looks);
        Flatten(place);
        return place;
    }

    private GroupSelector MakePlace(string name, SceneObject parent, Site site)
    {
        var place = Spot(name, parent, site.X, site.Y, site.Size);
        var selector = place.AddComponent<GroupSelector>();
        selector.stateChangeSfx = NewLookSound;
        place.AddComponent<MapGroupButton>().allowTapReactionInDefault = true;
        place.AddComponent<TapReactionPunch>().soundId = PokeSound;
        var effect = place.AddComponent<MapItemEnableFx>();
        (effect.particleFxPrefab, effect.paidFxPrefab, effect.sortingLayer) = (m_Moving.NewLook, m_Moving.PaidStars, s_Air);
        effect.offset = Local(0, -50);
        return selector;
    }

    /// <returns>Object that is visible while the place has this look.</returns>
    private static SceneObject AddLook(GroupSelector place, string look, Artwork art, string drawing)
    {
        var state = SceneObject.Draft(look, place.SceneObject);
        state.IsActive = look == MapItem.DefaultName;
        var answer = state.AddComponent<TapReactionOpening>();
        (answer.place, answer.speaksOnce) = (place, look != MapItem.DefaultName);
        Show(state, art, drawing);
        return state;
    }

    /// <param name="x">Offset from the position of the place, like y.</param>
    private static SpriteRenderer Show(SceneObject state, Artwork art, string drawing, float x = 0, float y = 0)
    {
        var shown = Spot(drawing, state, x, y).AddComponent<SpriteRenderer>();
        shown.Sprite = art.SpriteOf(drawing);
        return shown;
    }

    /// <summary>Adds a marker for a place that can be built for the first time.</summary>
    private ExtraMapChange AddMarker(GroupSelector place, float x, float y)
    {
        // Visible in all states of the place except construction.
        var holder = SceneObject.Draft("!" + GroupSelector.ConstructionName, place.SceneObject);
        var marker = Show(holder, Work, "build-marker", x, y);
        var sign = marker.SceneObject;
        (sign.Name, marker.SortingLayer) = ($"Marker {place.GroupName}", s_Signs);
        var change = sign.AddComponent<ExtraMapChange>();
        change.mapTapPriority = SignPriority;
        Explain(sign, "Hint:Build");
        sign.AddComponent<MapIgnoreForZoomCalculation>();
        AddTouch(sign);
        Sway(sign, 0, 5, 1.6f);
        AddSpotlight(place, holder);
        return change;
    }

    /// <summary>
    /// Adds a light on the ground that marks the place while the player chooses its look. It surrounds all objects that
    /// share the name of the place and were added before.
    /// </summary>
    private void AddSpotlight(GroupSelector place, SceneObject holder)
    {
        var sprite = Work.SpriteOf("place-light");
        var parts = place.SceneObject.FindAllBelow<SpriteRenderer>(withInactive: true);
        var width = parts.Max(static part => part.Sprite!.Size.X);
        var light = Show(holder, Work, "place-light");
        Vector3[] spots =
        [
            .. place.SceneObject.Parent!.Children.Where(other => other.Name == place.SceneObject.Name)
                .Select(other => other.Transform.LocalPosition - place.Transform.LocalPosition),
        ];
        var (from, to) = (spots.Aggregate(Vector3.Min), spots.Aggregate(Vector3.Max));
        light.Transform.LocalPosition = (from + to) / 2;
        light.Transform.LocalScale =
            new Vector3(Math.Max(1, 1.5f * width / sprite.Size.X)) + (to - from) / new Vector3(sprite.Size, 1);
        var order = 1;
        // What lies flat on the ground would be covered by it. Such a thing may be long, and begin at its position.
        if (parts.Exists(static part => part.SortingLayer == s_Flat))
        {
            order = -1;
            var longest = parts.MaxBy(static part => part.Sprite!.Size.Y)!.Sprite!;
            light.Transform.LocalPosition +=
                new Vector3((longest.Area.Size / 2 - longest.Pivot) / longest.PixelsPerUnit, 0);
            var scale = light.Transform.LocalScale;
            light.Transform.LocalScale = scale with { Y = Math.Max(scale.Y, 1.3f * longest.Size.Y / sprite.Size.Y) };
        }
        (light.SortingLayer, light.SortingOrder, light.SceneObject.IsActive) = (s_Flat, order, false);
        light.SceneObject.AddComponent<MapIgnoreForZoomCalculation>();
        light.SceneObject.AddComponent<MapIgnoreForSelectUIHighlight>();
        var preview = holder.AddComponent<MapGroupPreview>();
        (preview.mapGroupName, preview.extraObjsEnabledOnPreview) = (place.GroupName, [light.SceneObject]);
    }

    /// <summary>Adds a scaffold that covers the place during construction.</summary>
    private void AddConstruction(GroupSelector place, bool isLarge)
    {
        var construction = SceneObject.Draft(GroupSelector.ConstructionName, place.SceneObject);
        construction.IsActive = false;
        var states = construction.AddComponent<MapConstructionStates>();
        var scaffold = MakeFigure("Scaffold", isLarge ? m_LargeScaffold : m_SmallScaffold);
        (states.constructionRoot, states.constructionState) = (scaffold.SceneObject, scaffold);
        (states.constructionLabel, states.constructionRevealLabel) = (Scaffolds.Working, Scaffolds.Falling);
        states.constructionAudioLoop = "event:/sfx/map/ambience/sawing";
        var balloons = MakeFigure("Balloons", m_Balloons);
        balloons.Transform.LocalPosition = new Vector3(Local(0, isLarge ? -150 : -70), 0);
        balloons.SceneObject.IsActive = false;
        (states.balloonRoot, balloons.SortingLayer) = (balloons.SceneObject, s_Air);
        (states.balloonLabel, states.balloonReleaseLabel) = (Scaffolds.Floating, Scaffolds.Leaving);
        var sign = Spot("Sign", construction, 0, isLarge ? -LargeHeight : -SmallHeight);
        sign.AddComponent<ConstructionDooberRoot>().constructionDooberPrefab = isLarge ? m_LargeDoober : m_SmallDoober;

        SkeletonAnimation MakeFigure(string name, SkeletonData data)
        {
            var figure = SceneObject.Draft(name, construction).AddComponent<SkeletonAnimation>();
            (figure.Data, figure.loop) = (data, true);
            return figure;
        }
    }

    private static void AddTouch(SceneObject sign)
    {
        var touch = sign.AddComponent<CircleCollider>();
        (touch.Radius, touch.Offset) = (40 / Artwork.PixelsPerUnit, Local(0, -36));
    }
}
