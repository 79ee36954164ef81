/*
 * Builds the bay where the regatta takes place: event area, camera limits, boathouse, racing
 * boats, billboards, and the prizes with their signal mast. AddRegatta drives it all and hangs the
 * limits, boathouse, boats and main billboard under one area object, while the second billboard
 * goes under an object of its own and the prizes go through AddPlace. The methods only assemble
 * objects and wire components together; taps and event state act later through those components.
 * The boathouse constants are shared, because AddFleet lays decorations exactly over the house
 * that AddBoathouse places.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Boathouse with the regatta around it, and the prizes won there.</remarks>
internal sealed partial class Town
{
    /// <summary>
    /// Event id shared by the event area and the mast's generator; both must carry the same number
    /// to belong to one event.
    /// </summary>
    private const int Regatta = 1;
    /// <summary>
    /// Position in map pixels and scale of the house. AddFleet derives the place of the flags from
    /// them, so move the house here and not in AddBoathouse.
    /// </summary>
    private const float BoathouseX = 1350, BoathouseY = 528, BoathouseSize = 1.12f;

    /// <param name="signs">Drawings with the billboard.</param>
    private void AddRegatta(Artwork art, Artwork signs)
    {
        var area = SceneObject.Draft("Regatta", Root);
        var bay = area.AddComponent<MapNIPEventArea>();
        (bay.eventId, bay.uiZoomCenter, bay.uiZoomOrthoSize) = (Regatta, ToWorld(new(1546, 350)), 4.2f);
        bay.uiPanZoomLimits = AddRegattaLimits(area);
        AddBoathouse(area);
        AddFleet(area, art);

        var board = Spot("Regatta billboard", area, 1640, 880);
        // The outline comes from the running drawing and serves all three states, so the shut
        // drawing should keep about the same shape.
        Outline(board, signs.SpriteOf("regatta-billboard"));
        var tells = board.AddComponent<MapNIPEventAreaBillboard>();
        tells.mapTapPriority = GroundPriority;
        // Each state is a child that starts inactive, and the component holds all three to choose
        // from. "Over" and "To come" are separate objects although they share a drawing.
        tells.activeStateChild = AddState(board, "Running", signs, "regatta-billboard");
        tells.inactiveStateChild = AddState(board, "Over", signs, "regatta-billboard-shut");
        tells.comingSoonStateChild = AddState(board, "To come", signs, "regatta-billboard-shut");

        var square = SceneObject.Draft("Events", Root);
        square.AddComponent<MapNIPTownSquareArea>();
        var pointer = Spot("Events billboard", square, 1140, 914, 0.72f);
        Show(pointer, signs, "regatta-billboard");
        Outline(pointer, signs.SpriteOf("regatta-billboard"));
        pointer.AddComponent<MapNIPTownSquareBillboardButton>().mapTapPriority = GroundPriority;
        // Both billboards name the same feature and title, so a tap on either gives the same
        // answer about when it opens.
        foreach (var sign in new[] { board, pointer })
        {
            var answer = sign.AddComponent<TapReactionOpening>();
            (answer.feature, answer.title) = (FeatureUnlockType.NIPEvents, "regatta:title");
            Explain(sign, "Hint:HudRegattaButton");
        }

        AddMarker(AddPlace("regatta_bunting", art, new(1996, 836, 0.85f), "regatta-bunting", "flags"), 0, -60);
        AddMast(art);
        AddPlace("regatta_cup", art, new(1886, 1030), "regatta-cup", "gold");
    }

    /// <summary>
    /// Adds the camera limits for the regatta's window, beside which the player can look around the bay and tap its
    /// things.
    /// </summary>
    private static MapPanZoomLimits AddRegattaLimits(SceneObject area)
    {
        var place = Spot("Limits", area, 1690, 640);
        // The size is given in map pixels and divided into world units, like the other colliders
        // here.
        place.AddComponent<BoxCollider>().Size = new Vector2(460, 500) / Artwork.PixelsPerUnit;
        var limits = place.AddComponent<MapPanZoomLimits>();
        (limits.allowedInputContexts, limits.expandBoundsForZoomLevel) = (MapInputFilterContext.LTEvent, false);
        (limits.minCameraZoom, limits.maxCameraZoom) = (4, 6);
        // The zoom size of 4.2 that AddRegatta sets for the window must stay within the range of 4
        // to 6 given here.
        return limits;
    }

    private void AddBoathouse(SceneObject area)
    {
        var house = Spot("Boathouse", area, BoathouseX, BoathouseY, BoathouseSize);
        house.AddComponent<SpriteRenderer>().Sprite = m_Art.SpriteOf("boathouse");
        Outline(house, m_Art.SpriteOf("boathouse"));
        var door = house.AddComponent<MapGenericButton>();
        (door.mapTapPriority, door.punchRoot, door.m_ButtonSfx) = (RestaurantPriority, house, PokeSound);
        // Adds the regatta window's context to those the button already accepts. A plain
        // assignment would drop the others and leave the door deaf on the ordinary map.
        door.inputContext |= MapInputFilterContext.LTEvent;
        door.enabledOnFeature = FeatureUnlockType.NIPEvents;
        // Must follow the MapGenericButton above: AnswerWhileLocked looks it up and copies its tap
        // priority to the reaction that answers before the feature is unlocked.
        AnswerWhileLocked(house, FeatureUnlockType.NIPEvents, "regatta:boathouse");
        Explain(house, "Hint:HudRegattaButton");
        // With the logic inverted, the lock shows while the feature is unavailable and goes once
        // it is unlocked.
        var closed = Attach(house, "door-lock", -9, -22).SceneObject.AddComponent<MakeAvailableForFeature>();
        (closed.featureUnlockType, closed.invertLogic) = (FeatureUnlockType.NIPEvents, true);
        closed.SceneObject.AddComponent<StoryFader>();
        var button = house.AddComponent<NIPEventMainBuildingButton>();
        // One tap makes both calls on the same component, registered in this order.
        door.onTap.Calls(button, b => b.OnBuildingTapped);
        door.onTap.Calls(button, b => b.AnnounceNext);
    }

    /// <summary>Adds boats that race during the regatta. A tap leads to the same screen as the billboard.</summary>
    private void AddFleet(SceneObject area, Artwork art)
    {
        var fleet = Spot("Regatta boats", area, 1620, 470);
        // The collider sits on the fleet and not on "Racing", so one area takes the taps for all
        // the boats.
        fleet.AddComponent<BoxCollider>().Size = Local(240, -180);
        fleet.AddComponent<NIPEventActiveMapCondition>();
        var boats = fleet.AddComponent<MapNIPEventAreaBillboard>();
        boats.activeStateChild = SceneObject.Draft("Racing", fleet);
        (string Sail, Site Site)[] sails =
            [("butter", new(-60, -80, 0.62f)), ("teal", new(70, -34, 0.75f)), ("coral", new(-20, 40, 0.85f))];
        foreach (var (i, (sail, site)) in sails.Index())
        {
            var boat = Spot($"Boat {sail}", boats.activeStateChild, site.X, site.Y, site.Size);
            boat.AddComponent<SpriteRenderer>().Sprite = art.SpriteOf($"regatta-boat-{sail}");
            // The last argument becomes 0, 0.33 and 0.67, which keeps the boats from moving in
            // step. Dividing by the integer 3 would give 0 for all of them.
            Bob(boat, 16, 9, i / 3f);
        }
        // Flags and a sign on the boathouse.
        var dress = Spot("Flags", boats.activeStateChild, BoathouseX - 1620, BoathouseY + 1 - 470, BoathouseSize);
        dress.AddComponent<SpriteRenderer>().Sprite = art.SpriteOf("regatta-dress");
    }

    /// <summary>Adds a mast that makes pennants once it is started.</summary>
    private void AddMast(Artwork art)
    {
        var place = AddPlace("signal_mast", art, new(2020, 810, 0.95f), ("default", "signal-mast-default"));
        AddMarker(place, 0, -70);
        var signals = SceneObject.Draft("signals", place.SceneObject);
        // The signals start hidden beside the default drawing; the generator gets both the group
        // and this object so that it can switch between them.
        signals.IsActive = false;
        signals.AddComponent<SortingGroup>();
        Outline(signals, art.SpriteOf("signal-mast-signals"));
        var mast = signals.AddComponent<MapNIPPPGenerator>();
        (mast.mapTapPriority, mast.eventId) = (SignPriority, Regatta);
        (mast.groupSelector, mast.stateObj) = (place, signals);
        // Idle, active and full drawings lie on the same spot. The full one gets order 1 to appear
        // above the other two.
        mast.stateInactive = Show(signals, art, "signal-mast-idle").SceneObject;
        mast.stateActive = Show(signals, art, "signal-mast-signals").SceneObject;
        var full = Show(signals, art, "signal-mast-full");
        (full.SortingOrder, mast.dooberFullPP) = (1, full.SceneObject);
        mast.amountText = Write(signals, TextStyle.Number, 78, 60, 26);
        mast.amountMaxText = Attach(signals, "tick", 112, 26, 0.7f).SceneObject;

        var time = AddPlate("Time left", signals, "plate", -24, 32, 124, 44);
        // AddPlate has already given the plate a SortingGroup, hence the "!". Its order is the
        // number of children so far, which puts it above those added earlier, so keep this after
        // them.
        time.GetComponent<SortingGroup>()!.SortingOrder = signals.Children.Count;
        Attach(time, "icon-clock", -46, 0, 0.6f);
        (mast.timeIcon, mast.timeText) = (time, Write(time, TextStyle.Caption.Centred, 14, 90));
    }

    /// <summary>
    /// Returns an inactive child with the drawing below it, so switching the one object shows or
    /// hides the whole state.
    /// </summary>
    private static SceneObject AddState(SceneObject board, string name, Artwork art, string drawing)
    {
        var state = SceneObject.Draft(name, board);
        state.IsActive = false;
        Show(state, art, drawing);
        return state;
    }
}
