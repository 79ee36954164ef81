using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Guest rooms of a hotel. A room keeps its pay until it is clean again.</remarks>
internal sealed partial class HotelBuilder
{
    private const int RoomLevels = 3;
    private const float InBedScale = 0.62f;

    /// <summary>Guests are drawn between bed and blanket, so these are sorted as if they were this far apart.</summary>
    private const float BedDepth = 70;

    private const float SleeperDepth = 44;

    /// <summary>Pixels from the feet of who cleans the room down to its bed, with a little more.</summary>
    private const float SweeperDepth = 13.2f;

    /// <summary>Offset from the threshold to the number plate.</summary>
    private static readonly Vector2 s_Plate = new(-94, -251);

    private static readonly Vector2 s_RoomBubble = new(16, -178);

    /// <summary>Positions in a bed for one guest, and for two, who can wave without hiding each other's face.</summary>
    private static readonly float[][] s_BedPlaces = [[16], [-30, 62]];

    /// <summary>With the top of the bubble and the floor before the threshold.</summary>
    private static readonly Vector2[] s_RoomOutline = [new(-140, 34), new(-140, -276), new(140, -276), new(140, 34)];

    private static readonly string[] s_Numbers = ["1", "2", "3", "4", "5"];

    private const string Lit = BedtimeView.kLitState, Asleep = BedtimeView.kAsleepState;

    private static readonly (StationState State, string Look)[] s_RoomLooks =
    [
        (StationState.Locked, "closed"), (StationState.Vacant, "free"), (StationState.SpawnedLoot, Lit),
        (StationState.Occupied, Lit), (StationState.Processing, Asleep), (StationState.RoomDirty, "untidy"),
        (StationState.WaitingForRequest, "untidy"), (StationState.Requesting, "untidy"),
        (StationState.ProcessingVacant, "cleaning"), (StationState.CustomerBreaking, Lit),
        (StationState.CustomerBroken, "broken"), (StationState.CustomerRepairing, "mending"),
    ];

    private StationStateMap? m_RoomMap;

    /// <summary>Shows the needs of an untidy room, like the order of a guest.</summary>
    private StationRequestLayoutTrigger? m_RoomWishes;

    private FlashAnimRTData? m_NumberClips;

    /// <summary>Adds a room with a bed for two.</summary>
    /// <param name="at">Centre of its threshold.</param>
    /// <param name="housekeeping">Station that sets the cleaning time.</param>
    public SceneObject Room(int number, Vector2 at, Vector2 stand, int housekeeping)
    {
        var room = AddPlace($"room_{number}", at, 1);
        room.AddComponent<CustomerStationComponentView>().m_Component.customerStationName = room.Name;
        foreach (var places in s_BedPlaces)
            AddBedPlaces(room, places);
        MakeTappable(room, StationState.Vacant, s_RoomOutline);
        LetFurnish(room, $"v{m_Venue.Id}_{room.Name}");
        AddDestination(room, stand, marks: Offset(-50, -196));
        AddRoomRules(room, housekeeping);
        AddLootSpot(room, isRoom: true);
        AddRoomBubble(room);
        Anchor(GameEntityTag.CustomerLocation, room, Offset(16, -150));
        room.AddComponent<GuestExit>().m_Door = Child("Door", room, Offset(-76, -20)).Transform;
        // A guest who breaks something in the room stands by the door.
        Anchor(GameEntityTag.CharacterLocationWhileBreakingAStation, room, Offset(-76, -20));
        // Praise is on the blanket and chains are below the room, where they cover neither a guest nor an order. Above the
        // lower rooms are others. The heroine stands at the left.
        AddNotices(room, Offset(16, -28), Offset(66, 14)).AddComponent<PraisePlace>();
        AddSpeechAnchor(room);
        // Before the threshold, as the room hides what lies behind it.
        AddAbilityPlaces(room, areaY: 40);
        // On the blanket, but behind the gull who cleans the room.
        AddNapkinPlace(room, lead: 0.6f);
        AddTimerPlace(room, 98, -226);
        room.AddComponent<StationNumberComponentView>().m_Component.value = number;
        room.AddComponent<StationLabelComponentView>().m_Component.stationNumber = number;
        AddRoomTemplates($"v{m_Venue.Id}_{room.Name}", $"number-{number}");
        return room;
    }

    /// <summary>Adds the housekeeping station, with a drawing for each level.</summary>
    public void Housekeeping(string name, params string[] looks)
    {
        foreach (var (i, look) in looks.Index())
        {
            var template = SceneObject.Draft($"{name}_{i + 1}");
            // In the room: before the bed, behind the door frame and the heroine.
            var body = Child("Body", template, Offset(0, SweeperDepth));
            body.AddComponent<SortingGroup>();
            var sweeper = AddPicture(look, Child("Feet", body, Offset(0, -SweeperDepth)), default);
            template.AddComponent<Animator>().Data = m_ArtBundle.Add(
                $"{name}_{i + 1}_clips", new AnimatorData().AddState("sweep", DustBed(template, sweeper), loops: true));
            m_ArtBundle.Add(template.Name, template);
        }
    }

    /// <summary>Lets a bird dust one half of the bed, hop over, turn round, and dust the other half.</summary>
    private static AnimationClip DustBed(SceneObject root, SceneObject bird) => new ClipDraft(root)
        .Turn(
            bird, (0, 0), (160, -10), (320, 7), (480, -10), (640, 7), (800, 0),
            (1300, 0), (1460, 10), (1620, -7), (1780, 10), (1940, -7), (2100, 0), (2600, 0))
        .Move(
            bird, (0, Step(-22, 0)), (800, Step(-22, 0)), (900, Step(-14, 10)), (1000, Step(-6, 0)), (1100, Step(2, 10)),
            (1200, Step(10, 0)), (2100, Step(10, 0)), (2200, Step(2, 10)), (2300, Step(-6, 0)), (2400, Step(-14, 10)),
            (2500, Step(-22, 0)), (2600, Step(-22, 0)))
        .Squash(
            bird, (0, Vector2.One), (1200, Vector2.One), (1300, new(-1, 1)), (2500, new(-1, 1)), (2600, Vector2.One))
        .Finish();

    private static Vector2 Step(float x, float height) => Offset(x, -height).AsVector2();

    private static void AddBedPlaces(SceneObject room, float[] places)
    {
        var list = Child($"BedsFor{places.Length}", room);
        list.AddComponent<CustomerStationSlotListComponentView>();
        foreach (var (i, x) in places.Index())
        {
            var facing = i == 0 ? 1 : -1;
            Child($"Bed {i + 1}", list, Offset(x, -SleeperDepth)).Transform.LocalScale =
                new Vector3(facing * InBedScale, InBedScale, 1);
        }
        list.AddComponent<NodeComponentView>().m_Children = [.. list.Children];
    }

    private static void AddRoomRules(SceneObject room, int housekeeping)
    {
        room.AddComponent<RoomStyleStationComponentView>();
        room.AddComponent<LootSpawnInterceptorComponentView>();
        room.AddComponent<GameEntityTagsComponentView>().m_Component.tags = [GameEntityTag.CleaningRequestStation];
        room.AddComponent<StationStateCustomerTriggerComponentView>().m_Component.triggers =
            [new() { customerTrigger = CustomerState.Sleeping, stationState = StationState.Processing }];
        var spawner = room.AddComponent<StationSpawnerComponentView>().m_Component;
        spawner.stationSpawnLocation = Child("Housekeeping", room, Offset(38, -12));
        spawner.stationSpawnLocation.AddComponent<NodeComponentView>();
        spawner.linkedStations =
            [new() { stationState = StationState.ProcessingVacant, spawnsPrefab = true, stationConfigId = housekeeping }];
    }

    private void AddNumberLabels(SceneObject text)
    {
        if (m_NumberClips == null)
        {
            var clips = new FrameClips(m_Things, 1);
            foreach (var number in s_Numbers)
                clips.Add(number, 1, frame => frame.Show($"number-{number}"));
            m_NumberClips = clips.AddTo(m_ArtBundle, "number_clips");
        }
        text.AddComponent<MeshRenderer>();
        text.AddComponent<FlashAnimRenderer>().Data = m_NumberClips;
        text.AddComponent<FlashAnimController>();
    }

    private static void AddRoomBubble(SceneObject room)
    {
        const float scale = 0.84f;
        var tip = Anchor(GameEntityTag.CustomerRequestLocation, room, Offset(s_RoomBubble.X, s_RoomBubble.Y));
        var meter = Anchor(GameEntityTag.CustomerHappinessMeterLocation, room, Offset(s_RoomBubble.X + 62, -236));
        tip.Transform.LocalScale = meter.Transform.LocalScale = new Vector3(scale, scale, 1);
        var beside = meter.AddComponent<BesideBubbleView>();
        (beside.m_Tip, beside.m_Nearest, beside.m_Gap) =
            (tip, meter.Transform.LocalPosition.X, MeterGap / Artwork.PixelsPerUnit);
    }

    private void AddRoomTemplates(string place, string number)
    {
        if (m_RoomMap == null)
        {
            m_RoomMap = m_ArtBundle.Add("room_map", MakeMap(s_RoomLooks));
            var wishes = m_RoomWishes = m_ArtBundle.Add("room_wishes", new StationRequestLayoutTrigger());
            // The broom leaves as soon as the cleaning begins.
            wishes.m_StationLayoutTriggers =
            [
                .. wishes.m_StationLayoutTriggers,
                new() { key = StationState.ProcessingVacant, value = CustomerState.WaitingInLine },
            ];
        }
        for (var level = 1; level <= RoomLevels; level++)
            AddRoomTemplate($"{place}_{level}", level, number, m_RoomMap);
    }

    /// <param name="number">Drawing of its number, which moves with the plate on the frame.</param>
    private void AddRoomTemplate(string name, int level, string number, StationStateMap map)
    {
        var root = SceneObject.Draft(name);
        var motion = SceneObject.Draft("Body", root);
        var body = SceneObject.Draft("Layers", motion);
        var back = Child("Back", body, Offset(0, -BedDepth));
        back.AddComponent<SortingGroup>();
        string[] untidy = ["untidy", "cleaning"], asleep = [Asleep];
        string[] tidy = ["free", Lit, Asleep, "broken", "mending"];
        var layers = new List<(SceneObject Layer, string[] Looks)>();
        Add("room-free", back, BedDepth, "free");
        Add("room-lit", back, BedDepth, Lit);
        Add("room-night", back, BedDepth, asleep);
        Add("room-untidy", back, BedDepth, "untidy");
        Add("room-cleaning", back, BedDepth, "cleaning");
        Add("room-broken", back, BedDepth, "broken");
        Add("room-mending", back, BedDepth, "mending");
        Add("room-closed", back, BedDepth, "closed");
        Add("room-blanket", body, 0, tidy).AddComponent<TintableSpriteComponentView>();
        Add("room-blanket-untidy", body, 0, untidy).AddComponent<TintableSpriteComponentView>();
        // Just before the blanket, by which both are sorted.
        var sign = Child("Sign", body, Offset(0, 0.5f));
        sign.AddComponent<SortingGroup>();
        var mark = AddMark(m_Things, sign, "room-sign", Offset(16, -50.5f), isForWaiting: false);
        mark.m_Ring = Child("Loved", sign, Offset(-50, -24.5f)).AddComponent<SpriteRenderer>();
        var loved = m_InGame.SpriteOf("mark-loved");
        mark.m_Rings = [loved, loved, loved];
        AddBroughtSign(mark, body);
        layers.Add((sign, tidy));
        Add("room-dark", body, 1, asleep);
        var frame = Child("Frame", body, Offset(0, 1.5f));
        frame.AddComponent<SortingGroup>();
        AddPicture("room-frame", frame, default);
        var plate = AddPicture(number, frame, Offset(s_Plate.X, s_Plate.Y));
        plate.Transform.LocalScale = new Vector3(0.684f, 0.684f, 1);
        plate.GetComponent<SpriteRenderer>()!.SortingOrder = 1;
        if (level > 1)
        {
            AddPicture($"room-stars-{level}", frame, default).GetComponent<SpriteRenderer>()!.SortingOrder = 1;
            // On the wall, behind guests who leap onto the bed.
            AddPicture($"room-garland-{level}", back, Offset(0, BedDepth)).GetComponent<SpriteRenderer>()!.SortingOrder = 1;
        }
        var dreams = Child("Dreams", body, Offset(0, 2));
        dreams.AddComponent<SortingGroup>();
        var letters = AddPicture("room-zzz", dreams, Offset(58, -174));
        layers.Add((dreams, asleep));
        new PlaceMotions(m_ArtBundle, m_InGame).AddTo(motion, name, halfWidth: 110, isBuiltIn: true, body);

        var animator = root.AddComponent<Animator>();
        var states = new AnimatorData();
        foreach (var look in s_RoomLooks.Select(look => look.Look).Distinct())
        {
            var clip = new ClipDraft(root);
            foreach (var (layer, looks) in layers)
                clip.Set(layer, part => part.IsActive, (0, looks.Contains(look)));
            if (look == Asleep)
                // Only once the happiness meter has gone from there.
                clip.Scale(letters, (0, 0), (1100, 0), (1500, 1.05f), (2400, 0.75f), (3300, 1.05f), (3700, 0));
            states.AddState(look, clip.Finish(), loops: look == Asleep);
        }
        animator.Data = m_ArtBundle.Add($"{name}_clips", states);
        var trigger = root.AddComponent<StationAnimationTrigger>();
        (trigger.m_StateMap, trigger.m_Animator, trigger.m_StationRequestLayoutTrigger) = (map, animator, m_RoomWishes);
        root.AddComponent<BedtimeView>().m_Animator = animator;
        m_ArtBundle.Add(name, root);

        // Compensates that the group is sorted further back than the threshold.
        SceneObject Add(string drawing, SceneObject parent, float y, params string[] looks)
        {
            var layer = AddPicture(drawing, parent, Offset(0, y));
            layer.IsActive = looks.Contains("free");
            layers.Add((layer, looks));
            return layer;
        }
    }
}
