using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Animals and toys that move by themselves and react to taps.</remarks>
internal sealed partial class Town
{
    public const string Resting = "Rest", Hopping = "Hop", Looking = "Look";

    private SkeletonData? m_Sheep;

    /// <summary>Adds an animal that does something now and then, and at once when it is tapped.</summary>
    private static void AddAnimal(SkeletonData data, Sprite sprite, SceneObject parent, Site site)
    {
        var animal = Spot(data.Name, parent, site.X, site.Y, site.Size);
        var figure = animal.AddComponent<SkeletonAnimation>();
        (figure.Data, figure.m_AnimationName, figure.loop) = (data, Resting, true);
        Outline(animal, sprite);
        var fidget = animal.AddComponent<SpineFidget>();
        (fidget.randomFidgetNames, fidget.overrideTapAnimNames) = ([Looking, Hopping], [Hopping]);
        (fidget.minRandomDelayTime, fidget.maxRandomDelayTime) = (3, 12);
        LetGive(animal, PokeSound);
        animal.GetComponent<MapTapReactionButton>()!.mapTapPriority = 1;
        animal.AddComponent<TapReactionSpineFidget>();
    }

    public static SkeletonData DraftAnimal(BundleDraft bundle, string name, Sprite sprite, float leap)
    {
        var draft = new SkeletonDraft().Bone("body", "").Slot("body", "body", sprite);
        draft.Loop(Resting, 2600).Squash("body", (0, Vector2.One), (1300, new Vector2(1.02f, 0.97f)));
        draft.Clip(Hopping)
            .Move("body", (0, default), (140, default), (340, Local(0, -leap)), (540, default), (760, default))
            .Squash("body", (0, Vector2.One), (140, new Vector2(1.12f, 0.84f)), (300, new Vector2(0.92f, 1.1f)),
                (560, new Vector2(1.1f, 0.88f)), (760, Vector2.One));
        draft.Clip(Looking).Turn("body", (0, 0), (250, 7), (900, 7), (1150, -5), (1700, -5), (1950, 0));
        return bundle.Add(name, draft.Finish());
    }

    private void AddSheep(float x, float y, float size)
    {
        var sprite = m_Art.SpriteOf("sheep");
        if (m_Sheep == null)
            m_Sheep = DraftAnimal(m_Bundle, "sheep_figure", sprite, 22);
        AddAnimal(m_Sheep, sprite, Root, new(x, y, size));
    }

    /// <summary>Adds a frog on the bank.</summary>
    private void AddFrog(Artwork art)
    {
        var frog = art.SpriteOf("pond-frog");
        AddAnimal(DraftAnimal(m_Bundle, "frog_figure", frog, 34), frog, Root, new(586, 1156, 0.7f));
    }

    /// <summary>Name of the moving part of the strength tester.</summary>
    public const string HammerGame = "Hammer game";

    /// <summary>Adds the strength tester: its puck rises with each tap, and rings the bell at the top.</summary>
    private void AddHammer(Artwork art)
    {
        const float lowest = -26, highest = -142;
        var place = AddPlace("hammer", art, new(1500, 1340), ("default", "hammer-default"));
        var tower = AddLook(place, "standing", art, "hammer-tower");
        tower.AddComponent<SortingGroup>();
        Outline(tower, art.SpriteOf("hammer-standing"));
        var draft = new SkeletonDraft()
            .Bone("bell", "", Local(0, -166)).Bone("puck", "", Local(0, lowest)).Bone("mallet", "", Local(50, 0))
            .Slot("bell", "bell", art.SpriteOf("hammer-bell"))
            .Slot("puck", "puck", art.SpriteOf("hammer-puck"))
            .Slot("mallet", "mallet", art.SpriteOf("hammer-mallet"));
        var top = Local(0, highest - lowest);
        draft.Loop("Idle", 3000).Turn("mallet", (0, 0), (1500, 3));
        draft.Clip("HitTop")
            .Move("puck", (0, default), (400, top), (1500, top), (2100, default), (2500, default))
            .Turn("bell", (0, 0), (400, 0), (480, 24), (640, -24), (800, 20), (960, -16), (1120, 10), (1300, 0))
            .Scale("bell", (0, 1), (400, 1), (500, 1.5f), (1100, 1.3f), (1400, 1))
            // It lies on the pad while the puck is up.
            .Turn("mallet", (0, 0), (40, 76), (400, 76), (500, 0), (700, 22), (1000, 0), (1300, 22), (1600, 0));
        var toy = Spot(HammerGame, tower, 0, 0).AddComponent<SkeletonAnimation>();
        (toy.Data, toy.m_AnimationName, toy.loop) = (m_Bundle.Add("hammer_game", draft.Finish()), "Idle", true);
        toy.SortingOrder = 1;
        var game = tower.AddComponent<HammerGameTap>();
        // One tap drives it halfway up, and three taps a second are enough to reach the top.
        (game.mapTapPriority, game.speedOnHit, game.acceleration, game.tapSound) = (RestaurantPriority, 2, -4, PokeSound);
        game.bubblePlace = Spot("Above the bell", tower, 0, -200);
    }

    /// <summary>Adds a bar below the name of a restaurant, for its stars. It grows with each level that is won.</summary>
    private void AddStarMeter(SceneObject sign, int venueId)
    {
        const int steps = 30;
        const float width = 90f / steps;
        var meter = Spot($"Venue {venueId} stars", sign, -52, StarRow);
        var group = meter.AddComponent<SortingGroup>();
        (group.SortingLayer, group.SortingOrder) = (s_Signs, 10);
        var shown = meter.AddComponent<StarMeter>();
        shown.venueNumber = venueId;
        shown.bg = Light("meter-plate", 0, 0);
        shown.bars = [.. Enumerable.Range(0, steps).Select(i => Light("meter-light", (i - (steps - 1) / 2f) * width, 1))];
        shown.complete = Light("meter-complete", 0, 2);

        SceneObject Light(string drawing, float left, int order)
        {
            var light = Show(meter, m_Art, drawing, left);
            light.SortingOrder = order;
            return light.SceneObject;
        }
    }
}
