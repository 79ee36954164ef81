/*
 * Assembles the templates of the town's people, birds and duck, and the rules by which they
 * appear. The constructor does nearly all of it: each character is drafted as a tree of scene
 * objects, put into the bundle, and recorded with its rules in a shared list, which is handed to
 * the map at the end. The duck and the visitors stay out of that list and are given to callers as
 * templates. A tap on a person leads to the greeting scene that TownScenes creates under the same
 * name.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;
using static Marrowick.Game.SpawnRule;

namespace Marrowick.Content;

/// <summary>People who live in town, and when they appear.</summary>
internal sealed class Townsfolk
{
    /// <summary>Scale of people in the world, relative to the drawings.</summary>
    private const float Size = 0.76f;

    private const string Ambience = "event:/sfx/map/ambience/";

    private readonly ContentBuild m_Build;
    private readonly BundleDraft m_Bundle;
    /// <summary>
    /// Filled by Add, and copied into the scene once at the end of the constructor. A character
    /// added after that would be in the bundle but would not appear in the map's list.
    /// </summary>
    private readonly List<MapCharacterList.CharacterDefinition> m_Definitions = [];

    public Townsfolk(ContentBuild build, BundleDraft bundle)
    {
        (m_Build, m_Bundle) = (build, bundle);
        // The bubble takes art from m_Build and goes into m_Bundle, so both fields have to be set
        // before this.
        var manager = Root.AddComponent<MapCharacterManager>();
        manager.mapSpeechBubblePrefab = MakeBubble();

        // Nell's figure is named by bundle and asset, and she gets no server id, unlike the guests
        // below.
        var nell = MakePerson<SpinePrefabMapCharacter>("nell", NellContent.Idle);
        (nell.assetBundle, nell.assetName) = (NellContent.Bundle, NellContent.InTown);
        Add(nell, new SpawnRule { spawnRegionName = "old_town" });
        AddGuest("odette", 1, new SpawnRule { spawnRegionName = "old_town" });
        AddGuest("milo", 2, new SpawnRule { spawnRegionName = "old_town" });
        AddGuest("victor", 3, new SpawnRule { spawnRegionName = "old_town" });
        // The order matters: once the jetties are built, Finn appears at the harbour. Until then
        // the second rule, which has no condition, puts him in the old town. The other way round,
        // the harbour rule would not get its turn.
        AddGuest("finn", 5, WhenBuilt("jetties", "harbour"), new SpawnRule { spawnRegionName = "old_town" });
        AddGuest("bruno", 7, WhenOpen(1, 5, "old_town"));
        AddGuest("pia", 6, WhenOpen(1, 8, "old_town"));
        AddGuest("otis", 10, "Idle", WhenOpen(2, 1, "south"));
        AddGuest("juno", 9, WhenBuilt("huts", "south"));
        AddGuest("mabel", 8, WhenOpen(3, 1, "old_town"));
        AddGuest("vera", 4, WhenOpen(4, 1, "harbour"));
        AddBirds();
        Duck = MakeDuck();
        // Has to follow all calls of Add, because the list is copied here.
        Root.AddComponent<MapCharacterList>().mapCharacters = [.. m_Definitions];
    }

    /// <summary>
    /// TownScenes looks for the birds under the path "People/", so this name has to match it.
    /// </summary>
    public SceneObject Root { get; } = SceneObject.Draft("People");

    /// <summary>
    /// Template without a spawn rule; whoever uses it has to place it.
    /// </summary>
    public SceneObject Duck { get; }

    /// <summary>Visitor who looks like a guest in other colours.</summary>
    public SceneObject MakeVisitor(int guest)
    {
        var person = m_Build.Get<GuestContent>(one => one.Id == guest);
        var visitor = MakePerson<SpinePrefabMapCharacter>("visitor", "WaitingInLine");
        (visitor.assetBundle, visitor.assetName) = (person.Bundle, person.SecondTemplate);
        // All visitors are made as "visitor" and share that tag and greeting scene. The new name
        // comes afterwards and keeps the bundle entries apart, for example "town_visitor_3" for
        // guest 3.
        visitor.SceneObject.Name = $"town_visitor_{guest}";
        return m_Bundle.Add(visitor.SceneObject.Name, visitor.SceneObject);
    }

    /// <param name="chapter">Chapter of the diner.</param>
    private static SpawnRule WhenOpen(int chapter, int level, string region) => new()
    {
        when = When.VenueChapterLevelUnlocked, argInts = [1, chapter, level], spawnRegionName = region,
    };

    /// <summary>
    /// Applies as soon as the group shows anything but its default look.
    /// </summary>
    private static SpawnRule WhenBuilt(string place, string region) =>
        new() { when = When.MapGroupNotDefault, argStrings = [place], spawnRegionName = region };

    /// <param name="rules">The first rule that applies is used.</param>
    private void AddGuest(string name, int id, params SpawnRule[] rules) => AddGuest(name, id, "WaitingInLine", rules);

    /// <summary>
    /// A string as third argument selects this overload and replaces the usual idle animation, as
    /// for Otis.
    /// </summary>
    private void AddGuest(string name, int id, string idle, params SpawnRule[] rules)
    {
        var guest = MakePerson<SpineSkinnedMapCharacter>(name, idle);
        guest.serverCharacterId = id;
        Add(guest, rules);
    }

    private void Add(MapCharacter character, params SpawnRule[] rules)
    {
        // The definition refers to the template that the bundle returns, not to the draft. The
        // entry for "milo" is "town_milo".
        var template = m_Bundle.Add($"town_{character.SceneObject.Name}", character.SceneObject);
        m_Definitions.Add(new() { characterPrefab = template, spawnRules = rules });
    }

    /// <summary>Creates a person who answers a tap with a random line.</summary>
    private T MakePerson<T>(string name, string idle)
        where T : SpineMapCharacter, new()
    {
        var made = SceneObject.Draft(name);
        made.AddComponent<MapCutsceneController>();
        made.AddComponent<SortingGroup>();
        // Offset 0.75 is half the height of 1.5, so the box starts at the feet and ends at 1.5.
        var box = made.AddComponent<BoxCollider>();
        (box.Size, box.Offset, box.IsTrigger) = (new Vector2(0.8f, 1.5f), new Vector2(0, 0.75f), true);
        var person = made.AddComponent<T>();
        (person.tags, person.canInterruptWhileNotPathing, person.walkSpeed) = ([name], true, 0.7f);
        // In scenes of the story, people walk up briskly.
        (person.runSpeed, person.runAcceleration) = (1.4f, 6);
        (person.animIdle, person.animWalk, person.animWalkBack) = (idle, TownMovements.Stroll, TownMovements.Stroll);
        // Only the body is scaled. The tap box and the speech bubble's anchor are its siblings or
        // parent, so their sizes stay in units of the whole person.
        person.spawnTransform = SceneObject.Draft("Body", made);
        person.spawnTransform.Transform.LocalScale = new Vector3(Size, Size, 1);
        person.speechBubbleRoot = SceneObject.Draft("Words", made);
        // Just above the top of the tap box at 1.5, so that words do not cover the head.
        person.speechBubbleRoot.Transform.LocalPosition = new Vector3(0, 1.6f, 0);
        made.AddComponent<TapAnimation>().defaultState = "Wave";
        var handler = made.AddComponent<MapCharacterTapHandler>();
        // TownScenes creates a greeting only for names with lines "town:NAME:NUMBER" in the
        // English texts. A new person needs such lines, or this refers to a scene that was not
        // made.
        handler.cutscene = StoryContent.Named(TownScenes.Greet(name));
        handler.mapTapPriority = Town.GroundPriority;
        return person;
    }

    private void AddBirds()
    {
        var art = m_Build.Art("town/birds");
        // The second idle picture shows only while the share is between 0.5 and 0.56, a brief
        // movement in a long rest. In flight the share picks one of four pictures: 0.6 * 4 = 2.4
        // is cut to 2, which gives "admiral-fly-3".
        var admiral = new FrameClips(art, 12)
            .Add("idle", 36, frame => frame.Show(frame.Share is > 0.5f and < 0.56f ? "admiral-idle-2" : "admiral-idle-1"))
            .Add("takeoff", 4, frame => frame.Show(frame.Share < 0.5f ? "admiral-takeoff-1" : "admiral-takeoff-2"))
            .Add("fly", 8, frame => frame.Show($"admiral-fly-{(int)(frame.Share * 4) + 1}"))
            .Add("land", 6, frame => frame.Show(frame.Share < 0.5f ? "admiral-land-1" : "admiral-land-2"))
            .AddTo(m_Bundle, "admiral_clips");
        // Two drawings serve all four clips, and both gulls share this data and differ only in
        // size.
        var gull = new FrameClips(art, 12)
            .Add("idle", 30, static frame => frame.Show("gull-idle"))
            .Add("takeoff", 2, static frame => frame.Show("gull-fly-1"))
            .Add("fly", 6, static frame => frame.Show(frame.Share < 0.5f ? "gull-fly-2" : "gull-fly-1"))
            .Add("land", 2, static frame => frame.Show("gull-fly-1"))
            .AddTo(m_Bundle, "gull_clips");
        // The scene of the striking clock finds the birds by these three names and silently passes
        // over one it cannot find, so rename them in both places.
        AddBird("admiral", admiral, 0.92f);
        AddBird("gull", gull, 0.74f);
        AddBird("other_gull", gull, 0.66f);
    }

    /// <summary>Always drawn in front of the houses on which it sits.</summary>
    private void AddBird(string name, FlashAnimRTData clips, float size)
    {
        var made = SceneObject.Draft(name);
        made.AddComponent<MapCutsceneController>();
        made.AddComponent<SortingGroup>().SortingLayer = SortingLayer.Named("World Particles");
        // Birds move on the Fly layer, so ground blocked for walking does not concern them.
        var bird = made.AddComponent<FlyingMapCharacter>();
        (bird.tags, bird.pathingLayer, bird.useAvoidance) = ([name], PathingChunk.LayerType.Fly, false);
        (bird.walkSpeed, bird.walkAcceleration, bird.runSpeed, bird.runAcceleration) = (2.4f, 3, 5, 8);
        // Body hangs below Height, so whatever lifts Height carries the picture, the touch area
        // and the sounds along, while the bird's root keeps its place on the map.
        bird.elevationRoot = SceneObject.Draft("Height", made);
        var body = SceneObject.Draft("Body", bird.elevationRoot);
        body.Transform.LocalScale = new Vector3(size, size, 1);
        body.AddComponent<MeshRenderer>();
        body.AddComponent<FlashAnimRenderer>().Data = clips;
        bird.flashAnimController = body.AddComponent<FlashAnimController>();
        // Radius and offset are equal, so the circle rests on the bird's feet. It shrinks with the
        // body: at size 0.66 its radius is about 0.23.
        var touch = body.AddComponent<CircleCollider>();
        (touch.Radius, touch.Offset, touch.IsTrigger) = (0.35f, new Vector2(0, 0.35f), true);
        body.AddComponent<MapTapReactionButton>().mapTapPriority = Town.GroundPriority;
        body.AddComponent<TapReactionPunch>().soundId = $"{Ambience}gulls";
        // The cry is tied to the start of the takeoff clip, so it is heard whenever the bird
        // leaves, whether or not a tap caused it.
        var cry = body.AddComponent<AudioEventPlayer>();
        (cry.AudioEventName, cry.m_is3dSound) = ($"{Ambience}gull_leaves", true);
        (cry.m_FlashAnimation, cry.m_FlashAnimStartLabels) = (bird.flashAnimController, [bird.takeoffAnim]);
        cry.PlayEvents = [AudioEventPlayer.GameEventTrigger.FlashAnimationStart];
        Add(bird, new SpawnRule { spawnRegionName = "air" });
    }

    private SceneObject MakeDuck()
    {
        var sprite = m_Build.Art("town/south").SpriteOf("pond-duck");
        // The duck takes two templates: this figure with its skeleton, and the character below,
        // which refers to the figure as its prefab.
        var figure = SceneObject.Draft("duck");
        figure.AddComponent<SkeletonAnimation>().Data = Town.DraftAnimal(m_Bundle, "duck_figure", sprite, 10);
        var made = SceneObject.Draft("town_duck");
        made.AddComponent<MapCutsceneController>();
        made.AddComponent<SortingGroup>();
        var duck = made.AddComponent<SpinePrefabMapCharacter>();
        duck.spineCharacterPrefab = m_Bundle.Add("duck", figure);
        (duck.pathingLayer, duck.walkSpeed, duck.tags) = (PathingChunk.LayerType.Swim, 0.35f, ["duck"]);
        (duck.animIdle, duck.animWalk, duck.animWalkBack) = (Town.Resting, Town.Resting, Town.Resting);
        duck.spawnTransform = SceneObject.Draft("Body", made);
        duck.spawnTransform.Transform.LocalScale = new Vector3(1.9f, 1.9f, 1);
        // Goes to the bundle directly instead of through Add, which would also list it with spawn
        // rules.
        return m_Bundle.Add(made.Name, made);
    }

    /// <summary>Speech bubble that fits its text.</summary>
    private SceneObject MakeBubble()
    {
        // Size of one pixel of the drawings in world units, so 200 * unit below is a text width of
        // 200 pixels before the bubble's own scale.
        const float unit = 1 / Artwork.PixelsPerUnit;
        var made = SceneObject.Draft("Speech bubble");
        made.Transform.LocalScale = new Vector3(Town.Scale, Town.Scale, 1);
        var group = made.AddComponent<SortingGroup>();
        (group.SortingLayer, group.StandsAlone) = (SortingLayer.Named("World UI"), true);
        // Drawing order within the group: the plate stays at the default 0, the tip covers its
        // edge at 1, and the text lies on top at 2.
        var tip = SceneObject.Draft("Tip", made).AddComponent<SpriteRenderer>();
        (tip.Sprite, tip.SortingOrder) = (m_Build.Art("town").SpriteOf("speech-tip"), 1);
        var plate = SceneObject.Draft("Plate", made).AddComponent<SpriteRenderer>();
        plate.Sprite = m_Build.Art("town").SpriteOf("speech");
        var words = SceneObject.Draft("Text", made).AddComponent<WorldLabel>();
        (TextStyle.Caption.Centred with { Size = 20, Colour = Palette.Ink }).ApplyTo(words.Block, unit);
        (words.Size, words.SortingOrder, words.Colour) = (new Vector2(200 * unit, 0), 2, Palette.Ink);
        words.Block.HasEvenLines = true;
        // The bubble knows its text and plate, but not the tip, which keeps the size of its
        // drawing.
        var bubble = made.AddComponent<MapSpeechBubble>();
        (bubble.text, bubble.plate) = (words, plate);
        return m_Bundle.Add("town_speech_bubble", made);
    }
}
