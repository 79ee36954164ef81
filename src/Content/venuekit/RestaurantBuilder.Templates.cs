/*
 * Drafts the looks of tables and stations and stores them in the art bundle under names made of a
 * prefix and a level, such as "bin_2", the prefix being what LetFurnish gives to the place.
 * Station methods draft theirs at once. Tables are deferred: Table() only notes prefixes,
 * decorations and small tables in the fields below, and AddTableTemplates turns them into
 * templates later, so the tables must be added before it runs. Animated stations play labelled
 * frames, while stocks and tables switch pictures on and off through an animator; in both cases a
 * trigger maps the state of the place to what is shown.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;
using SoundActionType = Marrowick.Game.StationStateSoundTrigger.SoundActionType;

namespace Marrowick.Content;

/// <remarks>
/// Templates of tables and stations. They contain only the look, and react to the state of their place.
/// </remarks>
internal partial class RestaurantBuilder
{
    /// <summary>Each level has a different decoration.</summary>
    private const int TableLevels = 3;

    /// <summary>The drawings of small tables are off-centre to the right.</summary>
    private const float SmallTableShift = 26;

    /// <summary>
    /// Set by Table() and checked by AddTemplates(), so that a venue without tables gets no table
    /// map or templates.
    /// </summary>
    private bool m_HasTables;

    /// <summary>Tables whose only chair is on the right.</summary>
    private readonly List<string> m_SmallTables = [];

    /// <summary>Templates of tables, with the decorations on them.</summary>
    private readonly Dictionary<string, string?> m_TableTemplates = [];

    /// <summary>
    /// Prefix for tables that name no template of their own; with venue id 3, the look of level 2
    /// is "v3_table_2".
    /// </summary>
    private string TableTemplate => $"v{m_Venue.Id}_table";

    /// <summary>
    /// The loop starts with Processing and has its only stop entry at WaitingForRequest; without
    /// that entry nothing here would end it. The sound for being done is separate, on the view.
    /// </summary>
    private static void AddSounds(SceneObject template, string workSound, string doneSound)
    {
        var view = template.AddComponent<TimedModStationView>();
        (view.m_DoneSfx, view.m_ReturnAnimation) = (doneSound, SupplyTemplates.Arrival);
        template.AddComponent<StationStateSoundTrigger>().m_StateTriggers =
        [
            new() { State = StationState.Processing, Action = SoundActionType.StartLoop, EventName = workSound },
            new() { State = StationState.WaitingForRequest, Action = SoundActionType.StopLoop },
        ];
    }

    /// <summary>Adds the template for one level of a place.</summary>
    private SceneObject AddTemplate(string place, Func<Artwork, FrameClips> clips, int level = 1)
    {
        var template = SceneObject.Draft($"{place}_{level}");
        LetWork(template, clips);
        // Returned so that Converter can still add sounds to each level.
        return m_ArtBundle.Add(template.Name, template);
    }

    /// <summary>Animates a station at rest and at work, following the state of its place.</summary>
    private void LetWork(SceneObject owner, Func<Artwork, FrameClips> clips)
    {
        // The owner is usually a template, but for the bin it is the place itself, which has the
        // same look in every level. The label must be one that the clips define.
        var player = AddClips(owner, clips, StationClips.Idle);
        var trigger = owner.AddComponent<StationAnimationTrigger>();
        (trigger.m_StateMap, trigger.m_FlashController) = (m_WorkMap, player);
    }

    /// <param name="first">Initial label of the animation.</param>
    private protected FlashAnimController AddClips(SceneObject owner, Func<Artwork, FrameClips> clips, string first)
    {
        var station = SceneObject.Draft("Body", owner);
        new PlaceMotions(m_ArtBundle, m_InGame).AddTo(owner, owner.Name, halfWidth: 40, station);
        station.AddComponent<MeshRenderer>();
        // The clips are made only here, from the venue's artwork, and named after the owner, so
        // that levels of one station keep separate data.
        station.AddComponent<FlashAnimRenderer>().Data = clips(m_Things).AddTo(m_ArtBundle, $"{owner.Name}_clips");
        var player = station.AddComponent<FlashAnimController>();
        (player.LabelToAutoPlay, player.AutoPlayLooped) = (first, true);
        return player;
    }

    /// <summary>Adds a template that shows the units in stock.</summary>
    private void AddStockTemplate(string name, string look, string unit, Vector2[] places)
    {
        var template = SceneObject.Draft(name);
        var body = SceneObject.Draft("Body", template);
        new PlaceMotions(m_ArtBundle, m_InGame).AddTo(template, name, halfWidth: 40, body);
        AddPicture(look, body, default);
        // The order of the places is the order of filling: unit 1 is shown from an amount of 1 on,
        // so it is the last to go.
        var units = Array.ConvertAll(places, place => AddPicture(unit, body, Offset(place.X, place.Y)));
        foreach (var (i, picture) in units.Index())
        {
            picture.Name = $"Unit {i + 1}";
            picture.GetComponent<SpriteRenderer>()!.SortingOrder = 1;
        }
        body.AddComponent<SortingGroup>();

        var (states, entries) = (new AnimatorData(), new List<StationStateQuantityMap.StationStateQuantitySequence>());
        // Includes both zero and the full stock, so three places give four states, "0" to "3".
        for (var amount = 0; amount <= places.Length; amount++)
        {
            var clip = new ClipDraft(body);
            // Each clip sets all units, not just the one that changes, so that any amount can
            // follow any other. With three places, "2" shows units 1 and 2 and hides unit 3.
            foreach (var (i, picture) in units.Index())
                clip.Set(picture, part => part.IsActive, (0, i < amount));
            states.AddState($"{amount}", clip.Finish());
            // Both states show the same picture for an amount, so the stock looks unchanged while
            // it is being requested.
            foreach (var state in new[] { StationState.WaitingForRequest, StationState.Requesting })
                entries.Add(new() { State = state, Quantity = amount, Sequence = [$"{amount}"] });
        }
        var animator = body.AddComponent<Animator>();
        animator.Data = m_ArtBundle.Add($"{name}_stock", states);
        var trigger = template.AddComponent<StationStateQuantityAnimationTrigger>();
        (trigger.m_Animator, trigger.m_StateMap) =
            (animator, m_ArtBundle.Add($"{name}_map", new StationStateQuantityMap { m_StateMap = [.. entries] }));
        m_ArtBundle.Add(name, template);
    }

    private void AddTableTemplates()
    {
        // One map serves all table templates. Its names must match the animator states that
        // AddTableTemplate adds.
        var map = m_ArtBundle.Add("table_map", MakeMap(
            (StationState.Locked, "covered"), (StationState.CustomerBroken, "broken"),
            (StationState.CustomerRepairing, "mending"), (StationState.Vacant, "laid")));
        // There is one entry per prefix, and the last table added with it decides the centrepiece
        // for all three levels.
        foreach (var (name, centrepiece) in m_TableTemplates)
        {
            for (var level = 1; level <= TableLevels; level++)
                AddTableTemplate(name, level, map, centrepiece);
        }
    }

    /// <summary>
    /// The chairs are one drawing behind the seats, and the table is in front, so that guests sit in between.
    /// </summary>
    private void AddTableTemplate(string name, int level, StationStateMap map, string? centrepiece)
    {
        var root = SceneObject.Draft($"{name}_{level}");
        var body = SceneObject.Draft("Body", root);
        var laid = SceneObject.Draft("Laid", body);
        var chairs = Child("Chairs", laid, Offset(0, -16));
        chairs.AddComponent<SortingGroup>();
        // The left chair must come first, since AddTableForOne gets the first child as the spare
        // one. The negative scale mirrors the right chair.
        foreach (var side in new[] { -1, 1 })
        {
            var chair = AddPicture("sym-chair", chairs, Offset(104 * side, 10));
            chair.Transform.LocalScale = new Vector3(-0.92f * side, 0.92f, 1);
            AddCushion(chair);
        }
        // What lies on the table is a child of it and vanishes with it when it breaks. The trim
        // has to stay the first child, because AddTableForOne looks for it there.
        var top = AddPicture("sym-table", laid, Offset(0, 14));
        // Below the runner and the dishes.
        if (level > 1)
            AddPicture($"sym-table-trim-{level}", top, Offset(0, 0.25f));
        if (centrepiece is not null)
        {
            // Before the runner, but behind dishes and pay.
            var middle = Child("Centrepiece", top, Offset(0, 1));
            middle.AddComponent<SortingGroup>();
            AddPicture(centrepiece, middle, Offset(0, -71));
        }
        // Just before the table, by which both are sorted.
        var mark = AddMark(m_InGame, top, "mark-runner", Offset(0, 0.5f), isForWaiting: false);
        mark.m_All = m_InGame.SpriteOf("mark-runner-all");
        mark.m_Ring = Child("Ring", laid, Offset(0, -10)).AddComponent<SpriteRenderer>();
        mark.m_Ring.SortingLayer = SortingLayer.Named("World BG Overlay");
        (mark.m_Rings, mark.m_PlainRing) = FindRings("mark-table-ring");
        AddBroughtSign(mark, laid);
        if (m_Things.Has("sym-table-flowers"))
            AddPicture("sym-table-flowers", top, Offset(0, 1));
        if (level > 1 && m_Things.Has("sym-table-vase"))
            AddPicture("sym-table-vase", top, Offset(0, 1));
        // The cover is beside "Laid", not in it, because it replaces the chairs too. The broken
        // and mending tables are inside, so their chairs stay.
        var covered = AddPicture("sym-table-covered", body, default);
        var (broken, mending) =
            (AddPicture("sym-table-broken", laid, Offset(0, 14)), AddPicture("sym-table-mending", laid, Offset(0, 14)));
        covered.IsActive = broken.IsActive = mending.IsActive = false;
        // Tables of both sizes can share a template, so each one carries the data for small tables
        // as soon as the venue has any.
        if (m_SmallTables.Count > 0)
            AddTableForOne(root, level, chairs.Children[0], mark, [top, covered, broken, mending]);
        new PlaceMotions(m_ArtBundle, m_InGame).AddTo(body, root.Name, halfWidth: 62, top, covered);

        var animator = root.AddComponent<Animator>();
        animator.Data = m_ArtBundle.Add($"{root.Name}_clips", new AnimatorData()
            .AddState("laid", Show(top)).AddState("covered", Show(covered))
            .AddState("broken", Show(broken)).AddState("mending", Show(mending)));
        var trigger = root.AddComponent<StationAnimationTrigger>();
        (trigger.m_StateMap, trigger.m_Animator) = (map, animator);
        m_ArtBundle.Add(root.Name, root);

        AnimationClip Show(SceneObject shown)
        {
            // Exactly one of the four pictures is on. For "broken", "Laid" stays on and the intact
            // table goes off; for "covered", "Laid" goes off with everything in it.
            var clip = new ClipDraft(root).Set(laid, part => part.IsActive, (0, shown != covered));
            foreach (var thing in new[] { top, covered, broken, mending })
                clip.Set(thing, part => part.IsActive, (0, thing == shown));
            return clip.Finish();
        }
    }

    private void AddTableForOne(
        SceneObject root, int level, SceneObject spareChair, ColourMark mark, SceneObject[] tables)
    {
        var small = root.AddComponent<TableForOne>();
        (small.m_Places, small.m_SpareChair) = ([.. m_SmallTables], spareChair);
        (small.m_Mark, small.m_MarkShift, small.m_RingShift) =
            (mark, Offset(SmallTableShift, 0), Offset(2 * SmallTableShift, 0));
        (small.m_Rings, small.m_PlainRing) = FindRings("mark-table-one-ring");
        // Paired by index with the pictures in "tables": intact, covered, broken, mending. Levels
        // 2 and 3 append the trim to both lists, making five pairs; a change to one list needs the
        // same change in the other.
        var names = new List<string>
        {
            "sym-table-one", "sym-table-one-covered", "sym-table-one-broken", "sym-table-one-mending",
        };
        if (level > 1)
        {
            names.Add($"sym-table-one-trim-{level}");
            tables = [.. tables, tables[0].Children[0]];
        }
        small.m_Pictures = Array.ConvertAll(tables, table => table.GetComponent<SpriteRenderer>()!);
        small.m_Smaller = [.. names.Select(m_Things.SpriteOf)];
    }

    /// <summary>
    /// The coloured rings come in the fixed order red, blue, green, for large and small tables
    /// alike.
    /// </summary>
    private (Sprite[] Coloured, Sprite Plain) FindRings(string drawing) => (
        [.. new[] { "red", "blue", "green" }.Select(colour => m_InGame.SpriteOf($"{drawing}-{colour}"))],
        m_InGame.SpriteOf($"{drawing}-plain"));

    /// <summary>Transparent while the table has no colour.</summary>
    private void AddCushion(SceneObject chair)
    {
        // As a child of the chair, the cushion is mirrored and scaled with it, and order 1 puts it
        // in front of the chair's drawing.
        var cushion = Child("Cushion", chair, Offset(0, -35)).AddComponent<SpriteRenderer>();
        (cushion.Sprite, cushion.SortingOrder, cushion.Colour) = (m_InGame.SpriteOf("mark-cushion"), 1, Colour.Clear);
        cushion.SceneObject.AddComponent<TintableSpriteComponentView>();
    }
}
