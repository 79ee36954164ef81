/*
 * Lays out the grid on which the heroine walks, gives tables and stations a waypoint and a spot
 * for check marks, and puts together the heroine herself. AddWays finds the places' objects in
 * m_Places, which must be filled before. The heroine's root object does the walking, while a child
 * holds her skeleton; two containers beside that child follow its hand bones and hold what she
 * carries.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed partial class DinerScene
{
    private const float HeroineScale = 0.95f;

    /// <summary>Any larger, and dishes would hide her face.</summary>
    private const float CarriedScale = 0.86f;

    /// <summary>Units a second.</summary>
    private const float HeroineSpeed = 4;

    /// <summary>Between the points of the grid. Wherever she is to stand should be one of them.</summary>
    private const float GridStep = 40;

    private static readonly Rect s_Floor = new(300, 530, 1240, 440);

    /// <summary>What a table covers with its chairs, before its scale.</summary>
    private static readonly Vector2 s_Footprint = new(270, 64);

    /// <summary>Where she can walk, and where she goes to.</summary>
    private void AddWays()
    {
        // The grid starts at the lower left corner of the floor, because its lines count to the
        // right and upwards, whereas y in the drawings runs down.
        Root("Grid", At(new Vector2(s_Floor.X, s_Floor.Max.Y))).AddComponent<NavGrid>()
            .SetLocalPositions(GridLines(s_Floor.Width), GridLines(s_Floor.Height));
        foreach (var table in s_Tables)
        {
            AddDestination(table, mark: Offset(0, -22));
            AddFootprint(table);
        }
        // Their marks keep away from the cook's face.
        foreach (var station in s_Stations)
            AddDestination(station, mark: Offset(MathF.CopySign(14, station.Feet.X - s_Cook.X), -116));
    }

    /// <summary>
    /// Includes both ends, hence the extra one: a width of 1240 gives 32 lines from 0 to 1240, a
    /// height of 440 gives 12. A remainder shorter than a step is cut off, so the grid would end
    /// before the edge of the floor.
    /// </summary>
    private static float[] GridLines(float length) =>
        [.. Enumerable.Range(0, (int)(length / GridStep) + 1).Select(i => i * GridStep / Artwork.PixelsPerUnit)];

    private void AddDestination(Place place, Vector3 mark)
    {
        var made = m_Places[place.Name];
        made.AddComponent<NavigableComponentView>();
        // The waypoint is a child of the place and shrinks with it, so the distance is divided by
        // the scale first. At scale 0.8, a stand 80 pixels away becomes 100 here and 80 again in
        // the scene.
        Child("Waypoint", made, (At(place.Stand) - At(place.Feet)) / place.Scale)
            .AddComponent<Waypoint2DComponentView>();
        var marks = Child("Check marks", made, mark);
        // Dividing by the scale gives the marks the same size at all places. Their offset is not
        // divided, so it does scale with the place.
        marks.Transform.LocalScale = new Vector3(1.1f / place.Scale, 1.1f / place.Scale, 1);
        marks.AddComponent<GameEntityTagsComponentView>().m_Component.tags = [GameEntityTag.CheckMarksUILocation];
    }

    /// <summary>One step deeper at the back, where ways cut the corners.</summary>
    private void AddFootprint(Place table)
    {
        // Divided by the scale, the margin is one grid step in the scene. Moving the box back by
        // half of it keeps the front edge in place: at scale 0.8 the margin is 50, and the box
        // reaches from 32 in front of the origin to 82 behind it, instead of 32 both ways.
        var margin = GridStep / table.Scale;
        var footprint = Child("Footprint", m_Places[table.Name], Offset(0, -margin / 2));
        footprint.Layer = ObjectLayers.Named("Ignore Raycast");
        var box = footprint.AddComponent<BoxCollider>();
        box.Size = (s_Footprint + new Vector2(0, margin)) / Artwork.PixelsPerUnit;
        footprint.AddComponent<Collider2DComponentView>().m_Component.collider = box;
        footprint.AddComponent<NavGridAgentComponentView>();
    }

    /// <summary>Her figure turns by itself, so that what she carries is never mirrored.</summary>
    private void AddHeroine()
    {
        var nell = Root("avatar", At(Rug));
        nell.AddComponent<SortingGroup>();
        nell.AddComponent<PlayerAvatarComponentView>();
        nell.AddComponent<MoveToTapComponentView>();
        nell.AddComponent<LastVisit>();
        nell.AddComponent<InitGameTransformComponentView>();
        nell.AddComponent<Direction2DComponentView>();
        nell.AddComponent<NavGridAgentComponentView>();
        nell.AddComponent<PathFollowSpeedComponentView>().m_Component.speed = HeroineSpeed;
        // The rug is a root object of its own, so this waypoint stays where she started when she
        // walks away.
        nell.AddComponent<Destination2DComponentView>().m_OutroWaypoint =
            Root("Rug", At(Rug)).AddComponent<Waypoint2DComponentView>();

        var body = Child("Figure", nell);
        // Scales the figure alone; the hands hang on the root and keep their own scale.
        body.Transform.LocalScale = new Vector3(HeroineScale, HeroineScale, 1);
        var figure = body.AddComponent<SkeletonAnimation>();
        figure.Data = content.Bundle("bundle_avatar_first").Get<SkeletonData>("avatar_skeleton");
        (figure.m_AnimationName, figure.loop) = ("Idle1", true);
        body.AddComponent<AvatarEquipsComponent>();
        body.AddComponent<AvatarInGameEquipper>();
        nell.AddComponent<SkeletonComponentView>().m_Component.animation = figure;

        var hands = nell.AddComponent<FollowHandBone>();
        hands.skeletonTransform = body.Transform;
        (hands.leftHandOffset, hands.rightHandOffset) = (Offset(-7, 0), Offset(7, 0));
        (hands.leftHandBone, hands.rightHandBone) = (AddGrip(figure, "near-grip"), AddGrip(figure, "far-grip"));
        (hands.leftHandContainer, hands.rightHandContainer) = (AddHand(nell, "Left hand"), AddHand(nell, "Right hand"));
    }

    private static Transform AddGrip(SkeletonAnimation figure, string bone)
    {
        // The follower sits below the figure and supplies the position of the bone; the container
        // that holds the dishes is a separate object made by AddHand.
        var grip = Child(bone, figure.SceneObject).AddComponent<BoneFollower>();
        (grip.Source, grip.Bone, grip.Turns) = (figure, bone, false);
        return grip.Transform;
    }

    private static Transform AddHand(SceneObject nell, string name)
    {
        var hand = Child(name, nell);
        hand.Transform.LocalScale = new Vector3(CarriedScale, CarriedScale, 1);
        // Puts what she carries in front of her figure, within the sorting group of her root
        // object.
        hand.AddComponent<SortingGroup>().SortingOrder = 1;
        hand.AddComponent<ContainerComponentView>();
        return hand.Transform;
    }
}
