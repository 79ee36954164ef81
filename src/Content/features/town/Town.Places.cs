/*
 * Creates the places that can change their look, quarter by quarter, at positions in the picture.
 * AddPlace yields a selector with its named looks, and the code then hangs moving parts,
 * construction sites and markers on it. Some places consist of several selectors with one name,
 * such as the market stalls, the lamps and the huts; these use the same look names throughout, and
 * a shared marker stands on just one of them. Names are also keys: OnceBuilt finds a place by name
 * under Root, so AddPlaces has to run before AddPeople.
 */
using Marrowick.Engine;
using Marrowick.Game;
using static Marrowick.Game.GroupTransition;

namespace Marrowick.Content;

/// <remarks>Places that are upgraded in the course of the story. Their looks are listed in places.json.</remarks>
internal sealed partial class Town
{
    private const string NewLookSound = "event:/sfx/map/common_ui/map_object_change";

    /// <summary>Position of an object. A negative size mirrors it.</summary>
    private readonly record struct Site(float X, float Y, float Size = 1);

    private void AddPlaces()
    {
        AddTiles();
        AddPlacesOfOldTown(m_Build.Art("town/old-town"));
        AddTownHall(m_Build.Art("town/hall"));
        AddPlacesOfFarm(m_Build.Art("town/farm"));
        AddPlacesOfSouth(m_Build.Art("town/south"));
        AddPlacesOfHarbour(m_Build.Art("town/harbour"));
        AddRegatta(m_Build.Art("town/harbour"), m_Build.Art("town/old-town"));
        AddSupperClub(m_Build.Art("town/old-town"));
    }

    private void AddPlacesOfOldTown(Artwork art)
    {
        var terrace = AddPlace("diner_terrace", art, new(506, 796), "terrace", "coral", "teal", "butter");
        AddMarker(terrace, 6, -64);
        AddAdmirer(terrace);
        AddPaving(art);
        var fountain = AddPlace("fountain", art, new(532, 676), "fountain", "jet", "teapot", "fish");
        AddConstruction(fountain, isLarge: false);
        AddMarker(fountain, 0, -70);
        AddWishes(fountain);
        // Both stalls use the looks "default", "fruit" and "cheese", whatever their pictures show.
        // A look added to one needs a counterpart in the other.
        var market = AddPlace("market", art, new(1456, 724), ("default", "market-default"), ("fruit", "market-fruit"),
            ("cheese", "market-cheese"));
        market.transitionSpeed = TransitionSpeed.InstantOverlapped;
        AddPlace("market", art, new(1566, 744), ("default", "market-default"), ("fruit", "market-flowers"),
            ("cheese", "market-bread")).transitionSpeed = TransitionSpeed.InstantOverlapped;
        // One marker serves both stalls: 1456 + 54 = 1510 is about the middle between 1456 and
        // 1566.
        AddMarker(market, 54, -92);
        AddBandstand(art);
        AddMarker(AddPlace("pizza_garden", art, new(38, 804, 0.86f), "pizza-garden", "vines", "lanterns"), 0, -70);
        AddMarker(AddPlace("hotel_garden", art, new(60, 500), "hotel-garden", "chairs", "roses"), 0, -60);
        AddLamps(art);
        AddBeacon(art);
    }

    private void AddPlacesOfFarm(Artwork art)
    {
        var mill = AddPlace("windmill", art, new(-470, 764, 1.05f), ("default", "windmill-default"));
        var turning = AddLook(mill, "turning", art, "windmill-tower");
        // The sails are placed at the joint of the tower picture, so they stay on the hub if the
        // drawing changes along with its joint.
        var hub = art["windmill-tower"].Joint("hub");
        var sails = Show(turning, art, "windmill-sails", hub.X, hub.Y);
        // With no distance and no fade, the turn is all that is left of the drift. It must be a
        // whole turn, so that the end of each cycle meets its beginning without a jump.
        Drift(sails, 0, 0, 14, 0.1f, fade: 0).m_Turn = -360;
        turning.AddComponent<SortingGroup>();
        // The group on the look keeps tower and sails together, and this order puts the sails in
        // front of the tower.
        sails.SortingOrder = 1;

        var fields = AddPlace("fields", art, new(-130, 660), ("default", "field-default-1"),
            ("cabbages", "field-cabbages"), ("sunflowers", "field-sunflowers"));
        // The neglected field has a broken one.
        foreach (var look in fields.SceneObject.Children.Where(static look => look.Name is "cabbages" or "sunflowers"))
        {
            look.AddComponent<SortingGroup>();
            Show(look, art, "field-scarecrow", 22, -10).SortingOrder = 1;
        }
        AddPlace("fields", art, new(-130, 756, 0.95f), ("default", "field-default-2"), ("cabbages", "field-tomatoes"),
            ("sunflowers", "field-pumpkins"));
        AddMarker(fields, 0, -40);
        var home = AddPlace("gull_house", art, new(-730, 1418), "gull-house", "tower", "ship");
        AddConstruction(home, isLarge: false);
        AddMarker(home, 0, -80);
    }

    private void AddPlacesOfSouth(Artwork art)
    {
        // Changes at once, since a duck swims in it.
        AddMarker(AddFlatPlace("pond", art, new(408, 1096), "pond", "ducks", "lilies"), 0, -40);
        AddFrog(art);
        AddHuts(art);
        AddTrain(art);
        AddHammer(art);
        AddDanceFloor(art);
        var castle = AddPlace("sandcastle", art, new(868, 1410, 1.05f), "sandcastle", "castle", "octopus", "diner");
        castle.transitionSpeed = TransitionSpeed.Fade;
        AddMarker(castle, 0, -50);
    }

    private void AddPlacesOfHarbour(Artwork art)
    {
        var jetty = AddFlatPlace("jetties", art, new(1720, 736), "jetty", "plain", "flags");
        AddFlatPlace("jetties", art, new(1906, 740, 0.85f), "jetty", "plain", "flags");
        // Stands between the two jetties: 1720 + 92 = 1812, and the middle is 1813.
        AddMarker(jetty, 92, -100);
        var boat = AddPlace("boat", art, new(1808, 642, 0.82f), "boat", "butter", "coral", "navy");
        AddMarker(boat, 0, -70);
        // Leaves out the first and the last child, so the result depends on the order in which
        // children were added. A call that adds a child to the boat before this loop changes which
        // ones bob.
        foreach (var look in boat.SceneObject.Children.Skip(1).SkipLast(1))
            Bob(look, 5, 5);
        Moor(boat);
        // The position of the hands is read from the picture of the "ticking" look, so the two
        // have to name the same picture.
        AddClock(AddPlace("clock_tower", art, new(2190, 706), ("default", "clock-tower-default"),
            ("ticking", "clock-tower-body")), art["clock-tower-body"].Joint("hands"));
        AddPlace("ferry", art, new(2040, 608), "ferry", "landing");
        AddPlace("lantern_arch", art, new(1350, 1030, 0.9f), "lantern-arch", "lit");
        AddPlace("wind_chime", art, new(1668, 1130), "wind-chime", "hung");
        var wish = AddMarker(
            AddPlace("statue", art, new(1796, 914, 0.95f), "statue", "cup", "admiral", "golden_fish"), 0, -74);
        (wish.introCutscene, wish.outroCutscene) =
            (StoryContent.Named("statue_intro"), StoryContent.Named("statue_outro"));
    }

    /// <summary>
    /// Adds a passer-by who appears while the player tries the looks, and cheers for each. He resembles nobody who has
    /// asked for the terrace.
    /// </summary>
    private void AddAdmirer(GroupSelector place)
    {
        // This lookup expects the child to exist already and does not create it, unlike OnceBuilt.
        var holder = place.SceneObject.FindChild("!" + GroupSelector.ConstructionName)!;
        // Drafted inactive, because the preview below lists the body among the objects it enables.
        var body = Spot("Admirer", holder, -112, 26, 0.36f);
        body.IsActive = false;
        var guest = body.AddComponent<SkeletonAnimation>();
        (guest.Data, guest.InitialSkin, guest.m_AnimationName, guest.loop) =
            (m_Build.Get<VictorContent>().Skeleton, Colouring.Second, "CheerStanding", true);
        body.AddComponent<MapIgnoreForZoomCalculation>();
        var preview = holder.AddComponent<MapGroupPreview>();
        (preview.mapGroupName, preview.extraObjsEnabledOnPreview) = (place.GroupName, [body]);
        // The preview takes the body to show it, and this takes its animation to keep it in step,
        // so the guest has to be given to both.
        holder.AddComponent<MapGroupSyncAnimation>().spineAnimationsToSync = [guest];
    }

    /// <summary>The musicians stand between its floor and its roof.</summary>
    private void AddBandstand(Artwork art)
    {
        var stand = AddPlace("bandstand", art, new(1326, 806), ("default", "bandstand-default"));
        foreach (var colour in new[] { "coral", "teal", "butter" })
        {
            // Each colour brings its own floor, since the default look with its picture is not
            // shown along with it. The floor goes to the flat layer and the roof keeps its own,
            // which leaves room for people between them.
            var look = AddLook(stand, colour, art, $"bandstand-roof-{colour}");
            var floor = Show(look, art, "bandstand-floor");
            floor.SortingLayer = s_Flat;
        }
        AddConstruction(stand, isLarge: true);
        AddMarker(stand, 0, -70);
    }

    private void AddLamps(Artwork art)
    {
        Site[] sites =
        [
            new(410, 468, 0.9f), new(840, 492, -0.9f), new(666, 634, -1.05f), new(424, 640, 1.05f),
            new(1560, 846, 1.05f), new(1912, 880, -1.05f), new(1420, 1166, -1.05f), new(600, 1184, 1.05f),
            new(1830, 1220, -1.05f), new(20, 1270, 1.05f),
        ];
        // Sites are compared by value, so the lamp that counts for the zoom is the one equal to
        // the first entry, at (410, 468). Reordering the list moves the camera to another lamp.
        foreach (var site in sites)
        {
            var lamp = AddPlace("lamps", art, site, ("default", "lamp-default"));
            // The camera shows one of them from nearby.
            lamp.ignoreForZoomCalculation = site != sites[0];
            // Spans -0.175 to 0.575 across and 0.2 to 0.95 in height, so its centre lies off the
            // foot of the lamp.
            lamp.zoomOverride = new Rect(-0.175f, 0.2f, 0.75f, 0.75f);
            var lit = AddLook(lamp, "lit", art, "lamp-lit");
            LetFlicker(Show(lit, art, "lamp-glow", 0, -74));
        }
        // Belongs to the same group as the lamps and has their "lit" look, so the bunting lights
        // up with them.
        AddPlace("lamps", art, new(424, 560), "bunting", "lit").ignoreForZoomCalculation = true;
    }

    /// <summary>Adds the lamp of the lighthouse, whose light sweeps over sea and town.</summary>
    private void AddBeacon(Artwork art)
    {
        var place = AddPlace("beacon", art, new(292, 170, 1.08f), ("default", "beacon-default"), ("lit", "beacon-lit"));
        place.venueId = 3;
        // In front of the lighthouse, which would say when the hotel opens.
        place.SceneObject.GetComponent<MapGroupButton>()!.mapTapPriority = RestaurantPriority - 1;
        var lit = place.SceneObject.FindChild("lit")!;
        // A side of -1 mirrors the second beam, and half a cycle of phase makes the two sway in
        // opposition.
        foreach (var side in new[] { 1, -1 })
        {
            var beam = Spot("Beam", lit, 0, 0, side);
            beam.AddComponent<SpriteRenderer>().Sprite = art.SpriteOf("beacon-beam");
            beam.AddComponent<MapIgnoreForZoomCalculation>();
            Sway(beam, 0, 0, 14, tilt: 6, phase: side < 0 ? 0.5f : 0);
        }
        // Has to come after the beams are added, or they would keep their usual layer. Inactive
        // objects are included because a look that is not chosen is inactive. An order of -1 puts
        // the beams behind the lamp.
        foreach (var shown in place.SceneObject.FindAllBelow<SpriteRenderer>(withInactive: true))
            (shown.SortingLayer, shown.SortingOrder) = (s_Air, shown.SceneObject.Name == "Beam" ? -1 : 0);
    }

    private void AddHuts(Artwork art)
    {
        // The array runs the query once, so the loop below changes the huts that were really
        // added. Default pictures alternate between two and the others rotate through three: for i
        // = 4 the hut stands at (1326, 1328) with hut-default-1 and hut-candy-2.
        GroupSelector[] huts =
        [
            .. Enumerable.Range(0, 6).Select(i => AddPlace("huts", art, new(1030 + i * 74, 1336 - i * 2),
                ("default", $"hut-default-{i % 2 + 1}"), ("candy", $"hut-candy-{i % 3 + 1}"),
                ("navy", $"hut-navy-{i % 3 + 1}"), ("sunset", $"hut-sunset-{i % 3 + 1}"))),
        ];
        foreach (var hut in huts)
            hut.transitionSpeed = TransitionSpeed.Full;
        // The row runs from 1030 to 1400, so an offset of 186 from the first hut puts the marker
        // in its middle.
        AddMarker(huts[0], 186, -84);
    }
}
