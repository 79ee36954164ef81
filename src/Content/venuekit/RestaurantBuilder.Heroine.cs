using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal partial class RestaurantBuilder
{
    private protected const string GroundFloor = "Grid";

    private const float HeroineScale = 0.95f;

    /// <summary>Scale of carried dishes. Larger ones would cover her face.</summary>
    private const float CarriedScale = 0.86f;

    /// <summary>Highest centre of a speech bubble that covers nothing on the counter.</summary>
    private const float BelowCounter = 400;

    /// <summary>World units per second.</summary>
    private const float HeroineSpeed = 4;

    /// <summary>
    /// Distance between the points of the navigation grid. Positions where the heroine stands should be multiples of
    /// it.
    /// </summary>
    private const float GridStep = 40;

    /// <summary>Area that a table covers with its chairs, at scale 1.</summary>
    private static readonly Vector2 s_Footprint = new(270, 64);

    /// <summary>Curves the floors; null for a level one.</summary>
    private protected CurvedCoordSystem? m_Floors;

    private Vector2 m_HeroineStart = new(Width / 2, Height / 2);
    private float m_HeroineSpeed = HeroineSpeed;
    private int[] m_ChaptersOfHerHints = [];
    private Rect m_Ground = new(0, Height / 2, Width, Height / 2);

    /// <param name="start">Position of the heroine at the start and end of the shift.</param>
    /// <param name="ground">Walkable area, minus the tables.</param>
    /// <param name="speed">World units per second.</param>
    public void Heroine(Vector2 start, Rect ground, float speed = HeroineSpeed) =>
        (m_HeroineStart, m_Ground, m_HeroineSpeed) = (start, ground, speed);

    /// <summary>Lets her give the hints of the cook in chapters without him.</summary>
    public void HeroineGivesHints(params int[] chapters) => m_ChaptersOfHerHints = chapters;

    private static float[] GridLines(float length) =>
        [.. Enumerable.Range(0, (int)(length / GridStep) + 1).Select(i => i * GridStep / Artwork.PixelsPerUnit)];

    private protected virtual void AddGrids() => AddGrid(GroundFloor, m_Ground);

    private protected void AddGrid(string name, Rect ground)
    {
        var grid = Root(name, At(new Vector2(ground.X, ground.Max.Y))).AddComponent<NavGrid>();
        grid.SetLocalPositions(GridLines(ground.Width), GridLines(ground.Height));
        grid.m_CoordSystem = m_Floors;
    }

    /// <param name="stand">Position of the heroine while she serves this place.</param>
    /// <param name="marks">Position of the marks for planned visits.</param>
    private protected static void AddDestination(SceneObject place, Vector2 stand, Vector3 marks)
    {
        var scale = place.Transform.Scale.X;
        place.AddComponent<NavigableComponentView>();
        Child("Waypoint", place, (At(stand) - place.Transform.Position) / scale)
            .AddComponent<Waypoint2DComponentView>();
        var marked = Child("Check marks", place, marks);
        marked.Transform.LocalScale = new Vector3(1.1f / scale, 1.1f / scale, 1);
        marked.AddComponent<GameEntityTagsComponentView>().m_Component.tags = [GameEntityTag.CheckMarksUILocation];
    }

    /// <summary>Adds the area that blocks paths. It is larger at the back, where paths cut the corners.</summary>
    private static void AddFootprint(SceneObject table)
    {
        var margin = GridStep / table.Transform.LocalScale.X;
        var footprint = Child("Footprint", table, Offset(0, -margin / 2));
        footprint.Layer = ObjectLayers.Named("Ignore Raycast");
        var box = footprint.AddComponent<BoxCollider>();
        box.Size = (s_Footprint + new Vector2(0, margin)) / Artwork.PixelsPerUnit;
        footprint.AddComponent<Collider2DComponentView>().m_Component.collider = box;
        footprint.AddComponent<NavGridAgentComponentView>();
    }

    /// <summary>
    /// The figure has its own animations for both directions, so that carried things are never mirrored.
    /// </summary>
    private void AddHeroine()
    {
        var start = At(m_HeroineStart);
        if (m_Floors != null)
            start = m_Floors.ConvertLocalPoint(start, 0).position with { Z = 0 };
        var nell = Root("avatar", start);
        nell.AddComponent<SortingGroup>();
        nell.AddComponent<PlayerAvatarComponentView>();
        nell.AddComponent<MoveToTapComponentView>();
        nell.AddComponent<LastVisit>();
        nell.AddComponent<InitGameTransformComponentView>();
        nell.AddComponent<Direction2DComponentView>();
        nell.AddComponent<NavGridAgentComponentView>();
        nell.AddComponent<PathFollowSpeedComponentView>().m_Component.speed = m_HeroineSpeed;
        nell.AddComponent<Destination2DComponentView>().m_OutroWaypoint =
            Root("Rug", At(m_HeroineStart)).AddComponent<Waypoint2DComponentView>();

        var body = Child("Figure", nell);
        body.Transform.LocalScale = new Vector3(HeroineScale * People, HeroineScale * People, 1);
        var figure = body.AddComponent<SkeletonAnimation>();
        figure.Data = m_Build.Get<NellContent>().Skeleton;
        (figure.m_AnimationName, figure.loop) = ("Idle1", true);
        NellContent.Dress(body);
        nell.AddComponent<SkeletonComponentView>().m_Component.animation = figure;

        if (m_ChaptersOfHerHints.Length > 0)
        {
            var words = Child("Nell's Words", nell);
            SpeechBubbles.AddTo(
                words, ReactionType.Helper, m_InGame, "speech-guest", Offset(20, -318), 204, m_SceneBundle);
            var speech = words.FindChild("Speech")!;
            var place = speech.AddComponent<SpeechBesideHead>();
            (place.m_Bubble, place.m_OnRight, place.m_OnLeft) = (
                speech.Children[0].GetComponent<SpriteRenderer>()!, m_InGame.SpriteOf("speech-cook"),
                m_InGame.SpriteOf("speech-cook-left"));
            (place.m_Beside, place.m_From, place.m_LastOnRight) =
                (Offset(228, -192), At(new(0, BelowCounter)).Y, At(new(1000, 0)).X);
            words.AddComponent<VenueChapterActivatorComponentView>().m_Component.activeInChapters = m_ChaptersOfHerHints;
        }

        // Positions for the cart, in venues that have one.
        Anchor(GameEntityTag.CartLocationLeft, nell, Offset(-96, 6));

        var hands = nell.AddComponent<FollowHandBone>();
        hands.skeletonTransform = body.Transform;
        (hands.leftHandOffset, hands.rightHandOffset) = (Offset(-7, 0), Offset(7, 0));
        (hands.leftHandBone, hands.rightHandBone) = (AddGrip(figure, "near-grip"), AddGrip(figure, "far-grip"));
        (hands.leftHandContainer, hands.rightHandContainer) = (AddHand(nell, "Left hand"), AddHand(nell, "Right hand"));
    }

    private static Transform AddGrip(SkeletonAnimation figure, string bone)
    {
        var grip = Child(bone, figure.SceneObject).AddComponent<BoneFollower>();
        (grip.Source, grip.Bone, grip.Turns) = (figure, bone, false);
        return grip.Transform;
    }

    private Transform AddHand(SceneObject nell, string name)
    {
        var hand = Child(name, nell);
        hand.Transform.LocalScale = new Vector3(CarriedScale * People, CarriedScale * People, 1);
        // Also visible behind a table, but never in an order: it would look like a part of it.
        var group = hand.AddComponent<SortingGroup>();
        (group.SortingOrder, group.StandsAlone) = (ServiceEffects.BelowOrders - 1, true);
        hand.AddComponent<ContainerComponentView>();
        return hand.Transform;
    }
}
