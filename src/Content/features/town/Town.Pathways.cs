/*
 * Builds two closed pathways and what travels on them: a train that carries passengers along the
 * ring road, and a fish shadow in the water. AddTrain first lays the road as a chain of points
 * with its actions between them, then creates the follower, and last one look per colour that sets
 * a skin and a start for that follower. Names tie the pieces together: DraftTrain supplies the
 * skins, seat bones and clips that the looks, AddSeat and the angle ranges ask for by text. Both
 * routes repeat their first position as their last point, which closes the loop.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Things that go round in circles: the little train, and a fish.</remarks>
internal sealed partial class Town
{
    private const float Slow = 0.25f;

    private static readonly string[] s_TrainColours = ["coral", "teal", "butter"];

    /// <summary>
    /// Adds the train on the ring road. People get on at its stop on the south lane, and off at the bandstand.
    /// </summary>
    private void AddTrain(Artwork art)
    {
        var place = AddPlace("train", art, new(930, 1232), ("default", "train-default"));
        AddConstruction(place, isLarge: true);
        AddMarker(place, 0, -84);

        // The road hangs under Root and not under the place of the train, because AddGrid looks it
        // up there by this name to add its lane.
        var road = SceneObject.Draft("Ring road", Root).AddComponent<MapPathway>();
        AddPoint(road, (-230, 870), (-170, 880), (-210, 1000));
        AddPoint(road, (-60, 1190), (-200, 1130), (100, 1250));
        AddPoint(road, (640, 1220), (400, 1222), (760, 1219));
        AddPoint(road, (900, 1224), (820, 1222), (980, 1226)).speedScale = Slow;
        // Actions are drafted between two AddPoint calls, so they stand among the children of the
        // road in the order of travel. Keep that order when points are added or moved.
        var (boarding, whistle) = (AddStop<MapPathwayActionCharacterLoader>(road, "Getting on", 900, 1252),
            SceneObject.Draft("Whistle", road.SceneObject).AddComponent<MapPathwayActionAudio>());
        boarding.onLoad = StoryContent.Named(TownScenes.Ride);
        (whistle.distanceAlongSegment01, whistle.fmodEventRef, whistle.attachToPathwayFollower) =
            (0.15f, "event:/sfx/map/ambience/train", true);
        SceneObject.Draft("Steam", road.SceneObject).AddComponent<MapPathwayActionCutscene>().cutscene =
            StoryContent.Named(TownScenes.Steam);
        AddPoint(road, (1376, 1207), (1180, 1227), (1342, 1114));
        var greeting = SceneObject.Draft("Greeting", road.SceneObject).AddComponent<MapPathwayActionCutscenePerSeat>();
        (greeting.distanceAlongSegment01, greeting.cutscene) = (0.3f, StoryContent.Named(TownScenes.WaveFromTrain));
        AddPoint(road, (1330, 880), (1376, 970), (1240, 888)).speedScale = Slow;
        AddStop<MapPathwayActionCharacterUnloader>(road, "Getting off", 1260, 898);
        AddPoint(road, (850, 824), (970, 896), (700, 850));
        AddPoint(road, (360, 846), (560, 850), (220, 842));
        AddPoint(road, (-30, 862), (110, 838), (-110, 880));
        // Has the position and the incoming control point of the first point, so the curve arrives
        // where it began. No point follows, so the outgoing one is left at default.
        AddPoint(road, (-230, 870), (-170, 880), default);

        // OnceBuilt finds this holder by its name and reuses it, so the spots where people wait
        // become active together with the train.
        var holder = SceneObject.Draft(GroupSelector.NotDefaultName, place.SceneObject);
        holder.IsActive = false;
        Show(holder, art, "train-stop", 46, 6);
        var train = Spot("Train", holder, 0, 0);
        train.AddComponent<SortingGroup>();
        train.AddComponent<MapIgnoreForZoomCalculation>();
        var follower = train.AddComponent<MapPathwayFollower>();
        (follower.mapPathway, follower.speed) = (road, 1.5f);
        var figure = SceneObject.Draft("Figure", train).AddComponent<SkeletonAnimation>();
        (figure.Data, figure.InitialSkin, figure.SortingOrder) = (DraftTrain(art), s_TrainColours[0], 1);
        // The numbers must match the bones seat-1 and seat-2 of DraftTrain, since AddSeat builds
        // the bone name from them.
        AddSeat(figure, 1);
        AddSeat(figure, 2);
        var turning = train.AddComponent<MapPathwayFollowerSpineAngleController>();
        turning.skeletonAnimation = figure;
        // The ranges cover -180 to 180 degrees without a gap. Left is split because its angles lie
        // on both sides of the wrap: 130 to 180 ends at time 0.5, and -180 to -130 begins there.
        // Halfway through the clip the slope passes through 0, so the train does not jerk when the
        // angle flips from 180 to -180.
        turning.ranges =
        [
            new() { angleMin = -50, angleMax = 50, animationName = "Right" },
            new() { angleMin = 50, angleMax = 130, animationName = "Away" },
            new() { angleMin = 130, angleMax = 180, animationName = "Left", timeMax = 0.5f },
            new() { angleMin = -180, angleMax = -130, animationName = "Left", timeMin = 0.5f },
            new() { angleMin = -130, angleMax = -50, animationName = "Near" },
        ];
        // The colour is both the name of the look and the name of the skin. DraftTrain makes its
        // skins from the same array, so each colour needs six pictures: two parts from three
        // sides.
        foreach (var colour in s_TrainColours)
        {
            var look = SceneObject.Draft(colour, place.SceneObject);
            look.IsActive = false;
            var skin = look.AddComponent<SetSpineSkin>();
            (skin.skinName, skin.target) = (colour, figure.SceneObject);
            look.AddComponent<MapPathwayStart>().follower = follower;
        }
    }

    /// <summary>Draws engine and car from all sides and in all colours.</summary>
    private SkeletonData DraftTrain(Artwork art)
    {
        const float tilt = 14;
        // Bones come after their parents. The tilt acts on "slope" and the mirroring on "train"
        // below it, so Left can flip the vehicles without reversing the tilt. The seats hang on
        // the car and move with it.
        var draft = new SkeletonDraft { UsualMix = 0 }
            .Bone("slope", "").Bone("train", "slope").Bone("engine", "train", Local(52, 0))
            .Bone("car", "train", Local(-56, 0)).Bone("seat-1", "car", Local(-14, -20)).Bone("seat-2", "car", Local(24, -20))
            .Slot("engine", "engine").Slot("car", "car");
        foreach (var colour in s_TrainColours)
        {
            foreach (var part in new[] { "engine", "car" })
            {
                foreach (var side in new[] { "side", "front", "back" })
                    draft.Picture(part, side, art.SpriteOf($"train-{colour}-{part}-{side}"), colour);
            }
        }
        // Clips are named after directions, and tilt with the slope of the road.
        draft.Clip("Right").Show("engine", (0, "side")).Show("car", (0, "side"))
            .Turn("slope", (0, -tilt, Ease.Linear), (1000, tilt, Ease.Linear));
        draft.Clip("Left").Show("engine", (0, "side")).Show("car", (0, "side"))
            .Squash("train", (0, new Vector2(-1, 1)), (1000, new Vector2(-1, 1)))
            .Turn("slope", (0, -tilt, Ease.Linear), (1000, tilt, Ease.Linear));
        // With a reach of 26 the engine goes from (52, 0) to (0, -26) and the car from (-56, 0) to
        // (0, 26), so both are centred and the car, being nearer, is drawn last. Near swaps the
        // signs and the order.
        Line("Away", "back", 26).Order(0, "engine", "car");
        Line("Near", "front", -26).Order(0, "car", "engine");
        return m_Bundle.Add("train_figure", draft.Finish());

        // One car behind the other: further down in the picture is nearer.
        SkeletonClipDraft Line(string name, string side, float reach) => draft.Clip(name)
            .Show("engine", (0, side)).Show("car", (0, side))
            .Move("engine", (0, Local(-52, -reach))).Move("car", (0, Local(56, reach)));
    }

    private static void AddSeat(SkeletonAnimation figure, int number)
    {
        var seat = SceneObject.Draft($"Seat {number}", figure.SceneObject.Parent);
        // Cancels the scale of the train, so that passengers keep their size.
        seat.Transform.LocalScale = new Vector3(PixelsPerWorldUnit / Artwork.PixelsPerUnit);
        seat.AddComponent<MapPathwayFollowerSeat>().seatIdx = number;
        // With Turns off, the seat takes the position of the bone but not its rotation, so
        // passengers stay upright while the car tilts.
        var place = seat.AddComponent<BoneFollower>();
        (place.Source, place.Bone, place.Turns) = (figure, $"seat-{number}", false);
    }

    private static T AddStop<T>(MapPathway road, string name, float x, float y)
        where T : MapPathwayAction, new()
    {
        var stop = Spot(name, road.SceneObject, x, y);
        var area = stop.AddComponent<BoxCollider>();
        (area.Size, area.IsTrigger) = (new Vector2(190, 60) / Artwork.PixelsPerUnit, true);
        return stop.AddComponent<T>();
    }

    /// <param name="before">
    /// Control point of the curve from the previous point; the next parameter is that to the following one.
    /// </param>
    private static MapPathwayPoint AddPoint(
        MapPathway road, (float X, float Y) place, (float X, float Y) before, (float X, float Y) after)
    {
        // The number counts all children of the road, actions included, and is no index of points:
        // after four points, a stop, the whistle and the steam, the next one is "Point 8".
        var point = Spot($"Point {road.SceneObject.Children.Count + 1}", road.SceneObject, place.X, place.Y)
            .AddComponent<MapPathwayPoint>();
        // Callers give control points as positions in the picture, but the point stores them
        // relative to itself: (-210, 1000) after a point at (-230, 870) becomes an offset of (20,
        // 130).
        point.controlPointOffsetIn = Local(before.X - place.X, before.Y - place.Y);
        point.controlPointOffsetOut = Local(after.X - place.X, after.Y - place.Y);
        return point;
    }

    /// <summary>Adds the shadow of a fish that circles off the beach.</summary>
    private void AddCirclingFish(float x, float y, float width, float height)
    {
        // Share of the half-axis at which control points make a cubic curve follow a quarter of an
        // ellipse closely. For a width of 200, w is 100 and the control points lie 55.2 from their
        // point.
        const float bend = 0.552f;
        var ring = SceneObject.Draft("Ring in the water", Root).AddComponent<MapPathway>();
        var (w, h) = (width / 2, height / 2);
        AddPoint(ring, (x + w, y), (x + w, y + h * bend), (x + w, y - h * bend));
        AddPoint(ring, (x, y - h), (x + w * bend, y - h), (x - w * bend, y - h));
        AddPoint(ring, (x - w, y), (x - w, y - h * bend), (x - w, y + h * bend));
        AddPoint(ring, (x, y + h), (x - w * bend, y + h), (x + w * bend, y + h));
        // Repeats the first point, as four quarters need five points to close.
        AddPoint(ring, (x + w, y), (x + w, y + h * bend), default);
        var fish = Put("fish-shadow", x + w, y, 1, s_Ground).SceneObject.AddComponent<MapPathwayFollower>();
        (fish.mapPathway, fish.speed, fish.initType) = (ring, 0.7f, MapPathwayFollower.InitType.Random);
        fish.SceneObject.AddComponent<MapPathwayFollowerGameObjectAngleController>();
    }
}
