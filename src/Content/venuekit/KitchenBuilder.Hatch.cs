using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>
/// Serving hatch seen from the kitchen: the guests are behind the wall and the counter, the crew is in front.
/// </remarks>
internal sealed partial class KitchenBuilder
{
    /// <summary>Id by which dishes are sent to the trays.</summary>
    public const string TrayId = "tray";

    /// <summary>Offsets from the centre of a guest to the tip of the bubble, and to the meter.</summary>
    private static readonly Vector2 s_HatchBubble = new(66, -240), s_HatchMeter = new(60, -390);

    /// <summary>Scale of a dish on a tray.</summary>
    private const float Helping = 0.55f;

    private readonly List<SceneObject> m_Partitions = [];

    private StationCustomerStateAnimationMap? m_Standing;

    /// <summary>All guests stand; there are no seats.</summary>
    private StationCustomerStateAnimationMap Standing => m_Standing == null ? m_Standing = AddStanding() : m_Standing;

    /// <summary>Adds a large object in front of everyone whose feet are higher on the screen.</summary>
    /// <param name="foot">Vertical position for sorting. The drawing uses screen pixels.</param>
    public void Partition(string drawing, float foot)
    {
        var made = Root(drawing, At(new Vector2(0, foot)));
        var picture = Child("Picture", made, Offset(0, -foot)).AddComponent<SpriteRenderer>();
        picture.Sprite = m_Fittings.SpriteOf(drawing);
        made.AddComponent<SortingGroup>();
        m_Partitions.Add(made);
    }

    /// <summary>Adds the pot of the cook's station on the counter, in its current upgrade level.</summary>
    /// <param name="foot">Vertical position by which it is sorted.</param>
    /// <param name="look">Name of the drawings, without the level at their end.</param>
    public void CooksPot(Vector2 at, float foot, float scale, int stationId, string look)
    {
        var pot = Root("Cook's Pot", At(at with { Y = foot }));
        pot.AddComponent<SortingGroup>();
        pot.Transform.LocalScale = new Vector3(scale, scale, 1);
        for (var level = 1; level <= 3; level++)
        {
            var shown = AddPicture($"{look}-{level}", pot, Offset(0, at.Y - foot) / scale)
                .AddComponent<StationLevelActivatorComponentView>();
            (shown.m_Component.stationId, shown.m_Component.activeAtStationLevel) = (stationId, level);
        }
    }

    /// <summary>Adds the point where guests appear before they walk to a free place.</summary>
    public void Quay(Vector2 at)
    {
        var quay = Root("Quay", At(at));
        // Guests have the size there that they have at the hatch.
        var size = People / GuestTemplates.StandingScale;
        quay.Transform.LocalScale = new Vector3(size, size, 1);
        quay.AddComponent<CustomerSpawnStationView>();
        quay.AddComponent<EntranceDoorView>().m_Doorstep = quay.Transform.Position;
    }

    /// <summary>Adds a place for one guest, with a tray on the counter on which the order is assembled.</summary>
    /// <param name="at">Position of the guest's feet.</param>
    /// <param name="tray">Centre of the tray.</param>
    /// <param name="foot">Vertical position by which the tray is sorted.</param>
    public void HatchPlace(int number, Vector2 at, Vector2 tray, float foot)
    {
        var place = Root($"guest_{number}", At(at));
        var guest = place.AddComponent<GuestAtHatch>();
        (guest.m_Middle, guest.m_Reach) = (new Vector2(0, 190) / Artwork.PixelsPerUnit, new Vector2(75, 130) / Artwork.PixelsPerUnit);
        AddTray(Root($"tray_{number}", At(tray with { Y = foot })), tray, foot, ServeAt(place));
    }

    /// <summary>
    /// Adds a template for stations with a queue: the first guest is served, the others move up. While a venue has a
    /// queue, guests only come there.
    /// </summary>
    /// <param name="places">Positions of the guests' feet, from the first in the queue.</param>
    public void HatchLine(string name, Vector2 tray, float foot, params ReadOnlySpan<Vector2> places)
    {
        var holder = Root($"v{m_Venue.Id}_{name}");
        holder.AddComponent<StationLocationIdentifierView>().m_Component.stationAcceptedPrefabName = holder.Name;
        holder.AddComponent<NodeComponentView>();
        var line = SceneObject.Draft($"{holder.Name}_1");
        line.AddComponent<CustomerWaitStationsClusterView>();
        for (var i = 0; i < places.Length; i++)
        {
            var place = Child($"Place{i + 1}", line, At(places[i]));
            place.AddComponent<CustomerWaitStationView>();
            if (i > 0)
                place.AddComponent<StationCharacterAnimationComponentView>().m_StateAnimationMap = Standing;
            else
                AddTray(Child("Tray", line, At(tray with { Y = foot })), tray, foot, ServeAt(place))
                    .m_CanServePartialOrders = true;
        }
        m_ArtBundle.Add(line.Name, line);
    }

    /// <summary>Makes a guest at this place order, and wait for the food.</summary>
    private CustomerServicePointComponentView ServeAt(SceneObject place)
    {
        var station = place.AddComponent<CustomerStationComponentView>().m_Component;
        (station.customerStationName, station.alwaysInLayout) = (place.Name, true);
        place.AddComponent<StationStateComponentView>().m_Component.value = StationState.Vacant;
        place.AddComponent<StationCharacterAnimationComponentView>().m_StateAnimationMap = Standing;
        var servicePoint = place.AddComponent<CustomerServicePointComponentView>();
        var spots = Child("Spot", place);
        spots.AddComponent<CustomerStationSlotListComponentView>();
        Child("Feet", spots).Transform.LocalScale = new Vector3(People, People, 1);
        spots.AddComponent<NodeComponentView>().m_Children = [.. spots.Children];
        // Above the head, to the left of praise.
        Anchor(GameEntityTag.CustomerLocation, place, Offset(-30, -280));
        Anchor(GameEntityTag.CustomerRequestLocation, place, Offset(s_HatchBubble.X, s_HatchBubble.Y));
        Anchor(GameEntityTag.CustomerHappinessMeterLocation, place, Offset(s_HatchMeter.X, s_HatchMeter.Y));
        Anchor(GameEntityTag.FreezeParticleFxLocation, place, Offset(0, -170));
        // In place of the guest's own order. What the guest to the left orders would hide it, and so would a happy farewell.
        AddNotices(place, Offset(136, -NoticeHeight - 52), Offset(0, -62));
        AddAbilityPlaces(place);
        AddLootSpot(place);
        return servicePoint;
    }

    /// <summary>Adds the heroine as a bystander, since the player cooks directly.</summary>
    /// <param name="foot">Vertical position by which she is sorted.</param>
    public void Bystander(Vector2 at, float foot, string movement)
    {
        var made = Root("Bystander", At(at with { Y = foot }));
        made.AddComponent<SortingGroup>();
        made.Transform.LocalScale = new Vector3(People, People, 1);
        var shown = Child("Figure", made, Offset(0, at.Y - foot) / People).AddComponent<SkeletonAnimation>();
        (shown.Data, shown.m_AnimationName, shown.loop) = (m_Build.Get<NellContent>().Skeleton, movement, true);
        NellContent.Dress(shown.SceneObject);
    }

    private StationCustomerStateAnimationMap AddStanding() =>
        m_SceneBundle.Add("hatch_animations", new StationCustomerStateAnimationMap
        {
            m_MapList =
            [
                new() { customerState = CustomerState.ThinkingAboutRequest, animationName = "WaitingInLine" },
                new() { customerState = CustomerState.WaitingForRequest, animationName = "WaitingInLine" },
                new() { customerState = CustomerState.FrozenWhileWaitingForRequest, animationName = "WaitingInLine" },
                new() { customerState = CustomerState.Consuming, animationName = "CheerStanding" },
                new() { customerState = CustomerState.Leaving, animationName = "LeavingLine" },
            ],
        });

    private OrderCollectorStationComponentView AddTray(
        SceneObject tray, Vector2 at, float foot, CustomerServicePointComponentView servicePoint)
    {
        tray.AddComponent<SortingGroup>();
        tray.Transform.LocalScale = new Vector3(Helping, Helping, 1);
        var collector = tray.AddComponent<OrderCollectorStationComponentView>();
        collector.m_ServicePoint = servicePoint;
        tray.AddComponent<NodeComponentView>();
        var picture = Child("Picture", tray, Offset(0, at.Y - foot) / Helping).AddComponent<SpriteRenderer>();
        picture.Transform.LocalScale = new Vector3(1 / Helping, 1 / Helping, 1);
        (picture.Sprite, picture.SortingOrder) = (m_Things.SpriteOf("st-tray"), -1);
        var landing = Child("Landing", tray, Offset(0, at.Y - foot + 4) / Helping);
        var link = tray.AddComponent<FlyFromLinkComponentView>().m_Component;
        (link.flyIds, link.transform) = ([TrayId], landing.Transform);
        tray.AddComponent<TraySpread>().m_Middle = landing.Transform;
        return collector;
    }
}
