/*
 * Builds the templates of the diner's table and stations and stores them, with their clips, state
 * maps and atlases, in the venue's art bundle. Add runs the whole: it stores the shared work map
 * first, because each station then fetches that map and its own clips from the bundle by name.
 * Stations and the bin move by frame clips through AddMovement, while the table switches between
 * two pictures with an animator. The scene calls AddMovement as well, for its bin, and relies on
 * the clips and map that Add stores.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;
using SoundActionType = Marrowick.Game.StationStateSoundTrigger.SoundActionType;

namespace Marrowick.Content;

/// <summary>
/// How the diner's tables, stations and dishes look. The configuration names these templates, and a level puts them on
/// the places of the scene, which say what they do.
/// </summary>
internal sealed class DinerStations(ContentWriter content, Artwork art, Artwork store, Artwork inGame)
{
    private const string Bundle = "bundle_venue_1_fue_art";
    private const string WorkMap = "station_work_map";

    /// <summary>They steam on the table.</summary>
    public static readonly string[] HotDishes = ["coffee", "bun", "berry_pie", "toasted_bun"];

    private readonly BundleDraft m_Bundle = content.Bundle(Bundle);

    /// <summary>Lets an object show a station at rest and at work, as the state of its place says.</summary>
    public static void AddMovement(SceneObject owner, ContentWriter content, Artwork inGame, string name)
    {
        var (bundle, station) = (content.Bundle(Bundle), SceneObject.Draft("Body", owner));
        // The motions act on Body and not on the owner, whose own position and scale stay as the
        // scene or template sets them.
        new PlaceMotions(bundle, inGame).AddTo(owner, name, halfWidth: 40, station);
        station.AddComponent<MeshRenderer>();
        station.AddComponent<FlashAnimRenderer>().Data = bundle.Get<FlashAnimRTData>($"{name}_clips");
        // Idle runs by itself from the beginning, before any change of state reaches the trigger.
        var player = station.AddComponent<FlashAnimController>();
        (player.LabelToAutoPlay, player.AutoPlayLooped) = (StationClips.Idle, true);
        var trigger = owner.AddComponent<StationAnimationTrigger>();
        (trigger.m_StateMap, trigger.m_FlashController) = (bundle.Get<StationStateMap>(WorkMap), player);
    }

    public void Add()
    {
        // Index 1 is the venue's number. This atlas goes into the bundle of the templates, the
        // store's into the one that its own entry names.
        m_Bundle.Add(AssetInBundle.kVenueSpriteAtlases[1].name!, art.Atlas);
        var storeAtlas = AssetInBundle.kVenueStoreSpriteAtlases[1];
        content.Bundle(storeAtlas.bundle!).Add(storeAtlas.name!, store.Atlas);
        m_Bundle.Add(WorkMap, MakeMap(
            (StationState.Vacant, StationClips.Idle), (StationState.WaitingForRequest, StationClips.Idle),
            (StationState.Requesting, StationClips.Work), (StationState.Processing, StationClips.Work)));

        AddTable();
        // These names begin with what the places of the scene accept: v1_coffee there takes
        // v1_coffee_1 here. Rename both together.
        AddStation("v1_coffee_1", StationClips.CoffeeMachine(art));
        AddStation("v1_bun_1", StationClips.BunBasket(art));
        AddStation("v1_lemonade_1", StationClips.LemonadeDispenser(art));
        AddStation("v1_pie_1", StationClips.PieStand(art));
        AddGriddle();
        // The bin gets clips but no template, since the scene builds it in place. The name has to
        // be "bin" plus "_clips", as AddMovement puts it together.
        StationClips.Bin(art).AddTo(m_Bundle, "bin_clips");
    }

    /// <summary>
    /// Loop is set for Idle alone, so Work and the table's "covered" are entered without it.
    /// </summary>
    private static StationStateMap MakeMap(params (StationState State, string Animation)[] entries) => new()
    {
        m_StateMap = Array.ConvertAll(entries, entry => new StationStateMap.StationStateKeyValuePair
        {
            Key = entry.State, Value = entry.Animation, Loop = entry.Animation == StationClips.Idle,
        }),
    };

    private SceneObject AddStation(string name, FrameClips clips)
    {
        // Must come before AddMovement, which looks up the same name: v1_coffee_1 gives
        // v1_coffee_1_clips.
        clips.AddTo(m_Bundle, $"{name}_clips");
        var station = m_Bundle.Add(name, SceneObject.Draft(name));
        AddMovement(station, content, inGame, name);
        return station;
    }

    private void AddGriddle()
    {
        var griddle = AddStation("v1_griddle_1", StationClips.Griddle(art));
        var view = griddle.AddComponent<TimedModStationView>();
        (view.m_DoneSfx, view.m_ReturnAnimation) =
            ("event:/sfx/general_gameplay/griddle_done", SupplyTemplates.Arrival);
        // The sound starts with Processing, and its one stop entry is WaitingForRequest; no other
        // state has an entry here.
        griddle.AddComponent<StationStateSoundTrigger>().m_StateTriggers =
        [
            new()
            {
                State = StationState.Processing,
                Action = SoundActionType.StartLoop,
                EventName = "event:/sfx/general_gameplay/griddle_works",
            },
            new() { State = StationState.WaitingForRequest, Action = SoundActionType.StopLoop },
        ];
    }

    /// <summary>
    /// The chairs stand as one behind the seats, the table before them, so that guests sit in between.
    /// </summary>
    private void AddTable()
    {
        var root = m_Bundle.Add("v1_table_1", SceneObject.Draft("v1_table_1"));
        var body = SceneObject.Draft("Body", root);
        var laid = SceneObject.Draft("Laid", body);
        var chairs = SceneObject.Draft("Chairs", laid);
        chairs.Transform.LocalPosition = Offset(0, -16);
        // Makes both chairs sort from the group's own place, 16 pixels above the foot, and not
        // from theirs. The table top sorts from 14 below, which leaves the room between for
        // guests.
        chairs.AddComponent<SortingGroup>();
        // The left chair keeps the drawing as it is (scale 0.92), the right one is mirrored
        // (-0.92), so they face each other.
        foreach (var side in new[] { -1, 1 })
            AddPicture("sym-chair", chairs, Offset(104 * side, 10)).Transform.LocalScale =
                new Vector3(-0.92f * side, 0.92f, 1);
        var top = AddPicture("sym-table", laid, Offset(0, 14));
        var cloth = root.AddComponent<Tablecloth>();
        (cloth.m_Picture, cloth.m_Other) = (top.GetComponent<SpriteRenderer>()!, art.SpriteOf("sym-table-white"));
        // One template serves all four tables, so the cloth is chosen by the name of the place.
        // These must match names in the scene's s_Tables.
        cloth.m_PlacesOfOther = ["table_1", "table_4"];
        // A child of Body and not of Laid, or it would vanish together with the chairs and the top
        // when Laid is switched off.
        var covered = AddPicture("sym-table-covered", body, default);
        covered.IsActive = false;
        new PlaceMotions(m_Bundle, inGame).AddTo(body, root.Name, halfWidth: 62, top, covered);

        var animator = root.AddComponent<Animator>();
        animator.Data = m_Bundle.Add("v1_table_1_clips", new AnimatorData()
            .AddState("laid", Show(isCovered: false))
            .AddState("covered", Show(isCovered: true)));
        // Locked is the only state with an entry; "laid" is the animator's first state and is not
        // named in the map.
        var trigger = root.AddComponent<StationAnimationTrigger>();
        (trigger.m_StateMap, trigger.m_Animator) =
            (m_Bundle.Add("table_map", MakeMap((StationState.Locked, "covered"))), animator);

        // Each clip sets both parts at time 0 to opposite values, so one of them shows whichever
        // clip ran before: covered gives Laid off and the covered picture on.
        AnimationClip Show(bool isCovered) => new ClipDraft(root)
            .Set(laid, part => part.IsActive, (0, !isCovered)).Set(covered, part => part.IsActive, (0, isCovered))
            .Finish();
    }

    /// <summary>
    /// Pixels count downwards but the world upwards, hence the minus: Offset(0, -16) lies 16 pixels
    /// higher.
    /// </summary>
    private static Vector3 Offset(float x, float y) => new Vector3(x, -y, 0) / Artwork.PixelsPerUnit;

    private SceneObject AddPicture(string drawing, SceneObject parent, Vector3 place)
    {
        var made = SceneObject.Draft(drawing, parent);
        made.Transform.LocalPosition = place;
        made.AddComponent<SpriteRenderer>().Sprite = art.SpriteOf(drawing);
        return made;
    }
}
