/*
 * Assembles the van from parts that MapCookingEventActivator switches with the state of the
 * cooking event, under a fog that depends on a feature unlock instead. AddVan creates the parts,
 * lists their states through When, hides them, and then makes the two van drawings and the name
 * plate tappable. Those buttons serve both the map and the regatta's screen. The chalkboard from
 * AddVanSign has its own way to the levels.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;
using static Marrowick.Game.MapCookingEventActivator;

namespace Marrowick.Content;

/// <remarks>
/// Fish van on the quay. It is hidden in fog until the player has unlocked it, under construction on Mondays, and open
/// from Tuesday on.
/// </remarks>
internal sealed partial class Town
{
    private const int CookingEvent = 2;

    /// <summary>
    /// Applies to both van drawings, the crates and the sign. The fog and the name plate keep their
    /// own size.
    /// </summary>
    private const float VanSize = 0.32f;

    private static readonly Vector2 s_VanPlace = new(1150, 515);

    public void AddVan()
    {
        var place = Spot("Fish van", Root, s_VanPlace.X, s_VanPlace.Y);
        place.AddComponent<NamedMapObject>().mapObjectName = "foodtruckpark";
        var (shut, open) = (Show(place, m_Art, "van-shut").SceneObject, Show(place, m_Art, "van-open").SceneObject);
        // Offsets are pixels in the space of the place. Scaling the crates later shrinks their
        // drawing but does not move them.
        var (crates, fog) = (Spot("Crates", place, -30, 12), Spot("Fog", place, 0, 0));
        Show(crates, m_Art, "van-crates");
        var cloud = Spot("Cloud", fog, 0, 10);
        Show(cloud, m_Art, "van-cloud");
        Sway(cloud, 2, 1, 9);
        fog.AddComponent<BoxCollider>().Size = new Vector2(110, 70) / Artwork.PixelsPerUnit;
        AnswerWhileLocked(fog, FeatureUnlockType.TruckParkFogLift, "cooking:title");
        // One above the signs, so that the fog takes the taps for whatever lies beneath it.
        fog.GetComponent<MapTapReactionButton>()!.mapTapPriority = SignPriority + 1;
        // Inverted: the fog is there as long as the feature is locked, and goes once it is
        // unlocked.
        var lift = fog.AddComponent<MakeAvailableForFeature>();
        (lift.featureUnlockType, lift.invertLogic) = (FeatureUnlockType.TruckParkFogLift, true);
        var sign = AddVanSign(place);
        foreach (var part in new[] { shut, open, crates, sign })
            part.Transform.LocalScale = new Vector3(VanSize, VanSize, 1);
        var name = AddPlate("Van name", place, "plate", 0, -112, 108, 36);
        Translate(Write(name, TextStyle.Caption.Centred, 0, 90), "Map:Van");
        // Parts combine per state: Pending shows the shut van, crates and name, Active the open
        // van, sign and name, and the remaining listed states the shut van alone.
        place.AddComponent<MapCookingEventActivator>().m_ObjectActivations =
        [
            When(shut, EventState.Locked, EventState.Pending, EventState.Ended, EventState.Inactive),
            When(open, EventState.Active),
            When(crates, EventState.Pending),
            When(sign, EventState.Active),
            When(name, EventState.Active, EventState.Pending),
        ];
        // Start hidden, so that no part shows before the activator has applied a state.
        foreach (var part in new[] { shut, open, crates, sign, name })
            part.IsActive = false;
        Outline(shut, m_Art.SpriteOf("van-shut"));
        Outline(open, m_Art.SpriteOf("van-open"));
        foreach (var look in new[] { shut, open, name })
        {
            var button = look.AddComponent<MapCookEventButton>();
            (button.mapTapPriority, button.m_EventId, button.m_PunchRoot) = (RestaurantPriority, CookingEvent, look);
            button.m_RequiredBundles = m_Build.AssetSets.Find(AssetRequirementNames.kCookingEventDLC);
            // World position, which relies on the root being placed and scaled already: pixel
            // 1150, 515 becomes 5.6, -0.24. The zoom of 4 is half of FirstZoom, so the van appears
            // twice as large as in the first view.
            var middle = place.Transform.Position;
            (button.m_ZoomToCenter, button.m_ZoomToOrthoSize) = (new Vector2(middle.X, middle.Y), 4);
            // The regatta's screen shows the van too.
            var beside = look.AddComponent<MapGenericButton>();
            (beside.mapTapPriority, beside.inputContext, beside.punchRoot) =
                (RestaurantPriority, MapInputFilterContext.LTEvent, look);
            beside.m_RequiredBundles = [button.m_RequiredBundles];
            // This button only forwards: the tap goes to the event button on the same object,
            // which leaves the regatta's screen before it opens the van.
            beside.onTap.Calls(button, b => b.LeaveEventAndOpen);
            Explain(look, "Hint:HudVanButton");
        }
    }

    /// <summary>Adds a chalkboard with the dish of the day. It leads to the van's levels too.</summary>
    private SceneObject AddVanSign(SceneObject place)
    {
        var sign = Spot("Van sign", place, -27, 27);
        Show(sign, m_Art, "van-sign");
        Outline(sign, m_Art.SpriteOf("van-sign"));
        var way = sign.AddComponent<LoadCookingLevelIntro>();
        // The same asset set as for the van's own buttons, as both lead to the same levels.
        way.m_RequiredBundleSet = m_Build.AssetSets.Find(AssetRequirementNames.kCookingEventDLC);
        var button = sign.AddComponent<MapGenericButton>();
        (button.mapTapPriority, button.punchRoot) = (RestaurantPriority, sign);
        button.enabledOnFeature = FeatureUnlockType.CookingEvent;
        button.onTap.Calls(way, w => w.LoadLevelIntro);
        Explain(sign, "Hint:HudVanButton");
        return sign;
    }

    /// <summary>Shows the object only in these states of the event.</summary>
    private static ObjectActivation When(SceneObject look, params EventState[] states) => new()
    {
        m_MapObject = look,
        m_EventStates = [.. Enum.GetValues<EventState>().Select(state =>
            new ObjectActivationState { m_EventState = state, m_Active = states.Contains(state) })],
    };
}
