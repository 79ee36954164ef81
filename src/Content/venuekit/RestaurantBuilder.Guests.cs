using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Entrance, queue and seats of guests.</remarks>
internal partial class RestaurantBuilder
{
    private const float SeatedScale = 0.68f;

    /// <summary>Offset from the centre of a table to its left chair, which is slightly behind the table.</summary>
    private static readonly Vector2 s_Seat = new(-93, -5);

    private Vector2 m_Door;
    private SceneObject? m_DoorLeaf;

    /// <param name="at">Position where guests come in.</param>
    /// <param name="doorstep">Position behind the door, where guests are hidden until it opens.</param>
    /// <param name="leaf">Drawing of the door, which opens for each party. Its origin is at the hinges.</param>
    /// <param name="more">Other drawings of the door, from back to front.</param>
    public void Entrance(
        Vector2 at, Vector2 doorstep, (string Drawing, float X, float Y, float Scale) leaf,
        params ReadOnlySpan<(string Drawing, float X, float Y, float Scale)> more)
    {
        m_Door = at;
        var way = Root("Door", At(at));
        way.Transform.LocalScale = new Vector3(People, People, 1);
        way.AddComponent<CustomerSpawnStationView>();
        var entrance = Root("Entrance");
        entrance.AddComponent<SortingGroup>().SortingOrder = EntranceDoorView.kSortingOrder;
        var door = Paint(entrance, leaf);
        foreach (var fitting in more)
            Paint(entrance, fitting);
        LetSwing(door, doorstep);
        m_DoorLeaf = door;
    }

    /// <summary>Adds a drawing that swings with the door and has the same origin.</summary>
    public void OnDoor(string drawing)
    {
        var made = AddPicture(drawing, m_DoorLeaf!, default, m_Fittings);
        made.GetComponent<SpriteRenderer>()!.SortingOrder = m_DoorLeaf!.GetComponent<SpriteRenderer>()!.SortingOrder + 1;
        ShowInChapters(made);
    }

    /// <summary>Adds the queue from the entrance into the room.</summary>
    /// <param name="places">Positions of the guests' feet, from the first in the queue.</param>
    public void Line(params ReadOnlySpan<Vector2> places)
    {
        var line = Root("Line");
        line.AddComponent<CustomerWaitStationsClusterView>();
        line.AddComponent<RegisterInteractibleElements>();
        // Guests walk towards the player, and leave standing.
        var movements = new StationCustomerStateAnimationMap
        {
            m_MapList =
            [
                new() { customerState = CustomerState.Traveling, animationName = "TravelingFront" },
                new() { customerState = CustomerState.Leaving, animationName = "LeavingLine" },
            ],
        };
        // Otherwise, the first in line points at the tables, which asks the player for one.
        if (m_GuestsSeatThemselves)
            movements.m_MapList =
            [
                .. movements.m_MapList,
                new() { customerState = CustomerState.ReadyToTravel, animationName = nameof(CustomerState.WaitingInLine) },
            ];
        m_SceneBundle.Add("line_animations", movements);
        for (var i = 0; i < places.Length; i++)
        {
            var place = Child($"Place{i + 1}", line, At(places[i]));
            place.AddComponent<CustomerWaitStationView>();
            place.AddComponent<TutorialInteractible>();
            place.AddComponent<StationCharacterAnimationComponentView>().m_StateAnimationMap = movements;
            Anchor(GameEntityTag.CustomerLocation, place, Offset(0, -236));
        }

        // Covers the whole path: the first party may be sent to a table while it is still moving up.
        var way = Root("ReadyToTravelBounds", At((m_Door + places[0]) / 2));
        way.Layer = ObjectLayers.Named("Ignore Raycast");
        var bounds = way.AddComponent<BoxCollider>();
        bounds.Size = new Vector2(240, places[0].Y - m_Door.Y + 80) / Artwork.PixelsPerUnit;
        way.AddComponent<CustomerTravelPermitterCollider2D>().m_ReadyToTravelBounds = bounds;
    }

    private void LetSwing(SceneObject door, Vector2 doorstep)
    {
        var (shut, open) = (Vector2.One, new Vector2(0.14f, 1));
        var animator = door.AddComponent<Animator>();
        animator.Data = m_SceneBundle.Add("door_clips", new AnimatorData()
            .AddState("shut", new ClipDraft(door).Squash(door, (0, shut)).Finish(100))
            .AddState(EntranceDoorView.kSwingState, Swing(600).Finish())
            .AddState(EntranceDoorView.kLetOutState, Swing(1000).Finish()));
        var view = door.AddComponent<EntranceDoorView>();
        (view.m_Animator, view.m_Doorstep) = (animator, At(doorstep));

        ClipDraft Swing(float openUntil) => new ClipDraft(door).Squash(
            door, (0, shut), (170, open, Ease.OutQuadratic), (openUntil, open),
            (openUntil + 340, shut, Ease.InQuadratic), (openUntil + 420, new Vector2(0.93f, 1)),
            (openUntil + 510, shut));
    }

    private static void AddSeats(SceneObject table, int facing, bool isForOne)
    {
        table.AddComponent<CustomerStationComponentView>().m_Component.customerStationName = table.Name;
        AddSlotList(table, "SeatsForOne", facing);
        if (!isForOne)
            AddSlotList(table, "SeatsForTwo", 1, -1);
        Anchor(GameEntityTag.CustomerLocation, table, Offset(0, -170));
    }

    /// <param name="facings">1 for a seat that faces right, −1 for its mirror image.</param>
    private static void AddSlotList(SceneObject table, string name, params int[] facings)
    {
        var list = Child(name, table);
        list.AddComponent<CustomerStationSlotListComponentView>();
        foreach (var facing in facings)
        {
            Child(facing > 0 ? "Left" : "Right", list, Offset(facing * s_Seat.X, s_Seat.Y)).Transform.LocalScale =
                new Vector3(facing * SeatedScale, SeatedScale, 1);
        }
        list.AddComponent<NodeComponentView>().m_Children = [.. list.Children];
    }
}
