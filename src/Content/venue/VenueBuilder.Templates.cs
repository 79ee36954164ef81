/*
 * Builds the objects that show a venue's tables and work stations, and adds them to m_ArtBundle
 * under names that end in their level. Stations go through AddTemplate and LetWork, which hands
 * each of them m_WorkMap, so that they turn a state into a clip in the same way. Tables go through
 * AddTableTemplates, once per level, and switch between a laid and a covered part instead. A
 * trigger on the root joins states to clips by name, so the names in a map have to agree with
 * those of the clips.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;
using SoundActionType = Marrowick.Game.StationStateSoundTrigger.SoundActionType;

namespace Marrowick.Content;

/// <summary>How tables and stations look. Templates are only that: they listen to the state of their place.</summary>
internal sealed partial class VenueBuilder
{
    /// <summary>Each better one has its trim.</summary>
    private const int TableLevels = 3;

    private readonly StationStateMap m_WorkMap;
    /// <summary>
    /// AddTableTemplate copies this list, so names added after that call reach no template. While
    /// it is empty, tables get no Tablecloth at all.
    /// </summary>
    private readonly List<string> m_WhiteTables = [];

    private string TableTemplate => $"v{m_Venue.Id}_table";

    /// <summary>
    /// Keeps the order of the entries. The idle clip alone loops: (Vacant, Idle) gets Loop = true,
    /// (Locked, "covered") gets false.
    /// </summary>
    private static StationStateMap MakeMap(params (StationState State, string Animation)[] entries) => new()
    {
        m_StateMap = Array.ConvertAll(entries, entry => new StationStateMap.StationStateKeyValuePair
        {
            Key = entry.State, Value = entry.Animation, Loop = entry.Animation == StationClips.Idle,
        }),
    };

    private static void AddSounds(SceneObject template, string workSound, string doneSound)
    {
        var view = template.AddComponent<TimedModStationView>();
        (view.m_DoneSfx, view.m_ReturnAnimation) = (doneSound, SupplyTemplates.Arrival);
        // The sound starts with Processing and not yet with Requesting, though AddWorkMap shows
        // the work clip for both.
        template.AddComponent<StationStateSoundTrigger>().m_StateTriggers =
        [
            new() { State = StationState.Processing, Action = SoundActionType.StartLoop, EventName = workSound },
            new() { State = StationState.WaitingForRequest, Action = SoundActionType.StopLoop },
        ];
    }

    private StationStateMap AddWorkMap() => m_ArtBundle.Add("station_work_map", MakeMap(
        (StationState.Vacant, StationClips.Idle), (StationState.WaitingForRequest, StationClips.Idle),
        (StationState.Requesting, StationClips.Work), (StationState.Processing, StationClips.Work)));

    /// <summary>The look of one of its levels.</summary>
    private SceneObject AddTemplate(string place, Func<Artwork, FrameClips> clips, int level = 1)
    {
        var template = SceneObject.Draft($"{place}_{level}");
        LetWork(template, clips);
        return m_ArtBundle.Add(template.Name, template);
    }

    /// <summary>Shows a station at rest and at work, as the state of its place says.</summary>
    private void LetWork(SceneObject owner, Func<Artwork, FrameClips> clips)
    {
        var station = SceneObject.Draft("Body", owner);
        new PlaceMotions(m_ArtBundle, m_InGame).AddTo(owner, owner.Name, halfWidth: 40, station);
        station.AddComponent<MeshRenderer>();
        // The clips are stored under the owner's name, so each owner needs a name of its own in
        // the bundle.
        station.AddComponent<FlashAnimRenderer>().Data = clips(m_Things).AddTo(m_ArtBundle, $"{owner.Name}_clips");
        // Starts the idle loop by itself, so the station is seen at rest until the trigger picks a
        // clip.
        var player = station.AddComponent<FlashAnimController>();
        (player.LabelToAutoPlay, player.AutoPlayLooped) = (StationClips.Idle, true);
        var trigger = owner.AddComponent<StationAnimationTrigger>();
        (trigger.m_StateMap, trigger.m_FlashController) = (m_WorkMap, player);
    }

    private void AddTableTemplates()
    {
        // One map serves all levels. Its value has to be the name of the animator state "covered"
        // in AddTableTemplate.
        var map = m_ArtBundle.Add("table_map", MakeMap((StationState.Locked, "covered")));
        for (var level = 1; level <= TableLevels; level++)
            AddTableTemplate(level, map);
    }

    /// <summary>
    /// The chairs stand as one behind the seats, the table before them, so that guests sit in between.
    /// </summary>
    private void AddTableTemplate(int level, StationStateMap map)
    {
        var root = SceneObject.Draft($"{TableTemplate}_{level}");
        var body = SceneObject.Draft("Body", root);
        var laid = SceneObject.Draft("Laid", body);
        var chairs = Child("Chairs", laid, Offset(0, -16));
        chairs.AddComponent<SortingGroup>();
        foreach (var side in new[] { -1, 1 })
        {
            var chair = AddPicture("sym-chair", chairs, Offset(104 * side, 10));
            // The sign flips the picture: side -1 gets an x scale of 0.92 and side 1 gets -0.92,
            // so the chairs mirror each other.
            chair.Transform.LocalScale = new Vector3(-0.92f * side, 0.92f, 1);
            AddCushion(chair);
        }
        var top = AddPicture("sym-table", laid, Offset(0, 14));
        // Level 1 is plain, while levels 2 and 3 need a drawing each, such as "sym-table-trim-2".
        // Raising TableLevels therefore calls for another drawing.
        if (level > 1)
            AddPicture($"sym-table-trim-{level}", top, default).GetComponent<SpriteRenderer>()!.SortingOrder = 1;
        // A hair before the table, by which both are sorted.
        AddMark(m_InGame, top, "mark-runner", Offset(0, 0.5f), isForWaiting: false).m_All =
            m_InGame.SpriteOf("mark-runner-all");
        if (m_WhiteTables.Count > 0)
        {
            var cloth = root.AddComponent<Tablecloth>();
            (cloth.m_Picture, cloth.m_Other) =
                (top.GetComponent<SpriteRenderer>()!, m_Things.SpriteOf("sym-table-white"));
            cloth.m_PlacesOfOther = [.. m_WhiteTables];
        }
        var covered = AddPicture("sym-table-covered", body, default);
        // Agrees with the "laid" clip, so the table looks laid even before the animator has run.
        covered.IsActive = false;
        new PlaceMotions(m_ArtBundle, m_InGame).AddTo(body, root.Name, halfWidth: 62, top, covered);

        var animator = root.AddComponent<Animator>();
        animator.Data = m_ArtBundle.Add($"{root.Name}_clips", new AnimatorData()
            .AddState("laid", Show(isCovered: false))
            .AddState("covered", Show(isCovered: true)));
        var trigger = root.AddComponent<StationAnimationTrigger>();
        (trigger.m_StateMap, trigger.m_Animator) = (map, animator);
        m_ArtBundle.Add(root.Name, root);

        // Each clip sets both parts at time 0, so exactly one is active whichever clip came
        // before. With isCovered true, laid is switched off and covered on.
        AnimationClip Show(bool isCovered) => new ClipDraft(root)
            .Set(laid, part => part.IsActive, (0, !isCovered)).Set(covered, part => part.IsActive, (0, isCovered))
            .Finish();
    }

    /// <summary>
    /// The result has a SpriteRenderer, on which the callers that use GetComponent without a null
    /// check rely.
    /// </summary>
    private SceneObject AddPicture(string drawing, SceneObject parent, Vector3 place)
    {
        var made = Child(drawing, parent, place);
        made.AddComponent<SpriteRenderer>().Sprite = m_Things.SpriteOf(drawing);
        return made;
    }
}
