/*
 * Sets up a guest's way through the scene: the door where guests appear, the swinging entrance,
 * the waiting line with its carpet, and the seats at the tables. AddGuests runs these steps and
 * looks the tables up in m_Places, so their objects must be there before it is called. Positions
 * are written in drawing pixels, which At and Offset convert for the scene.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Where guests come in, wait and sit.</summary>
internal sealed partial class DinerScene
{
    private const float SeatedScale = 0.68f;

    /// <summary>
    /// From the middle of a table to its left chair: a little nearer than that, and behind the table.
    /// </summary>
    private static readonly Vector2 s_Seat = new(-93, -5);

    private static readonly Vector2 s_Doorstep = new(162, 430);

    private void AddGuests()
    {
        Root("Door", At(Door)).AddComponent<CustomerSpawnStationView>();
        var entrance = Root("Entrance");
        entrance.AddComponent<SortingGroup>().SortingOrder = EntranceDoorView.kSortingOrder;
        foreach (var fitting in s_Entrance)
            Paint(entrance, fitting);
        LetDoorSwing(entrance.FindChild("diner-door")!);
        AddLine();
        foreach (var table in s_Tables)
            AddSeats(m_Places[table.Name], table.Facing);
    }

    /// <param name="leaf">Its origin is at the hinges.</param>
    private void LetDoorSwing(SceneObject leaf)
    {
        // Squashing the width towards the hinges makes the flat leaf seem to turn. It is open
        // after 170 ms, stays so until 600 and is shut at 940, then springs back to 0.93 of its
        // width and comes to rest at 1110.
        var (shut, open) = (Vector2.One, new Vector2(0.14f, 1));
        var swing = new ClipDraft(leaf).Squash(
            leaf, (0, shut), (170, open, Ease.OutQuadratic), (600, open), (940, shut, Ease.InQuadratic),
            (1020, new Vector2(0.93f, 1)), (1110, shut));
        var animator = leaf.AddComponent<Animator>();
        animator.Data = content.Bundle("bundle_venue_1_scene").Add("door_clips", new AnimatorData()
            .AddState("shut", new ClipDraft(leaf).Squash(leaf, (0, shut)).Finish(100))
            .AddState(EntranceDoorView.kSwingState, swing.Finish()));
        var view = leaf.AddComponent<EntranceDoorView>();
        (view.m_Animator, view.m_Doorstep) = (animator, At(s_Doorstep));
    }

    private void AddLine()
    {
        var line = Root("Line");
        line.AddComponent<CustomerWaitStationsClusterView>();
        // They come towards the player, and leave standing.
        var movements = new StationCustomerStateAnimationMap
        {
            m_MapList =
            [
                new() { customerState = CustomerState.Traveling, animationName = "TravelingFront" },
                new() { customerState = CustomerState.Leaving, animationName = "LeavingLine" },
            ],
        };
        // One map serves all places, so a change to it changes the whole line.
        content.Bundle("bundle_venue_1_scene").Add("line_animations", movements);
        foreach (var (i, feet) in Line.Index())
        {
            var place = Child($"Place{i + 1}", line, At(feet));
            place.AddComponent<CustomerWaitStationView>();
            place.AddComponent<StationCharacterAnimationComponentView>().m_StateAnimationMap = movements;
            Anchor(GameEntityTag.CustomerLocation, place, Offset(0, -236));
        }

        // The whole carpet: the first in line may be sent to a table while he is still moving up.
        var carpet = Root("ReadyToTravelBounds", At((Door + Line[0]) / 2));
        carpet.Layer = ObjectLayers.Named("Ignore Raycast");
        var bounds = carpet.AddComponent<BoxCollider>();
        // The box is centred halfway between the door and the first place, so the extra 80 pixels
        // reach 40 beyond each of them. The first place must be lower on the screen than the door,
        // or the height shrinks and may turn negative.
        bounds.Size = new Vector2(240, Line[0].Y - Door.Y + 80) / Artwork.PixelsPerUnit;
        carpet.AddComponent<CustomerTravelPermitterCollider2D>().m_ReadyToTravelBounds = bounds;
    }

    /// <summary>
    /// A single guest takes the side given by facing; a pair also fills the opposite one. With
    /// facing 1, the list for one holds Left, and the list for two holds Left and Right.
    /// </summary>
    private static void AddSeats(SceneObject table, int facing)
    {
        table.AddComponent<CustomerStationComponentView>().m_Component.customerStationName = table.Name;
        AddSlotList(table, "SeatsForOne", facing);
        AddSlotList(table, "SeatsForTwo", facing, -facing);
        Anchor(GameEntityTag.CustomerLocation, table, Offset(0, -170));
    }

    /// <param name="facings">1 for a seat that looks to the right, −1 for its mirror image.</param>
    private static void AddSlotList(SceneObject table, string name, params int[] facings)
    {
        var list = Child(name, table);
        list.AddComponent<CustomerStationSlotListComponentView>();
        foreach (var facing in facings)
        {
            // The sign of facing both picks the side and mirrors the guest: 1 gives x −93 and
            // scale 0.68, −1 gives x 93 and scale −0.68. Other values would shift and stretch the
            // seat.
            Child(facing > 0 ? "Left" : "Right", list, Offset(facing * s_Seat.X, s_Seat.Y)).Transform.LocalScale =
                new Vector3(facing * SeatedScale, SeatedScale, 1);
        }
        // Copies the children as they are now, so it has to follow the loop that creates the
        // seats.
        list.AddComponent<NodeComponentView>().m_Children = [.. list.Children];
    }
}
