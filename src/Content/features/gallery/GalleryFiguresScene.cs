/*
 * Builds three scenes of character cards: GalleryFigures with Nell and three guests, then
 * GalleryGuests1 and GalleryGuests2. The static tables say who appears and with which animations,
 * and AddScene turns one table into a page with a card per person. AddCard puts a large figure on
 * top, which steps through the person's movements when tapped, and a grid of small figures below.
 * Figures are stored as names of a bundle and a skeleton, so the characters' own bundles are not
 * copied into the gallery. The first scene also gets the sheet of helper components.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Nell and the guests with their animations. A tap on a large figure plays the next one.</summary>
/// <param name="buoy">See <see cref="GalleryThings.MakeBuoy"/>.</param>
internal sealed partial class GalleryFiguresScene(
    BundleDraft bundle, Artwork kit, Artwork furniture, Effects effects, SkeletonData buoy)
{
    private const float CardWidth = 376;
    private const float Small = 0.5f;

    /// <summary>
    /// Has to stay above s_Guests. Static fields are set in the order of the text, and s_Guests
    /// reads this one, so it would store null if it came first.
    /// </summary>
    private static readonly string[][] s_InTown =
    [
        ["Talk"], ["Laugh"], ["Shrug"], ["Gasp"], ["Sit"], ["Wave"], ["Dance"], [TownMovements.Stroll], [TownMovements.Stroll],
    ];

    /// <summary>
    /// Nell must stay first, because AddCard gives the coins to the first entry. A card is 392 wide
    /// with its gap, so four people fill a page.
    /// </summary>
    private static readonly Person[] s_People =
    [
        new("Nell", NellContent.Bundle, "avatar", "Idle1",
            [.. NellMovements.All.Select(movement => movement.Name)],
        [
            ["TravelingFastSide"], ["TravelingFastFront"], ["TravelingFastBack"],
            ["Fidget5"], ["Sitting"], ["TravelingFastSide", "HandHold1", "HandHold2"],
            ["EmoteOutro"], ["Idle1"], ["Idle1", "blendAngry"],
        ]),
        MakeGuest("Granny Odette", "odette", 1),
        MakeGuest("Milo", "milo", 2),
        MakeGuest("Victor", "victor", 3),
    ];

    /// <summary>
    /// Each inner array becomes one scene, numbered from 1. Extra names given to MakeGuest come
    /// second in the guest's list, directly after "WaitingInLine".
    /// </summary>
    private static readonly Person[][] s_Guests =
    [
        [
            MakeGuest("Vera", "vera", 4), MakeGuest("Finn", "finn", 5, "LeavingRefillTimedDispensers"),
            MakeGuest("Pia", "pia", 6, "BoostTrigger"), MakeGuest("Bruno", "bruno", 7, "BreakTable", "BreakDoor"),
        ],
        [
            MakeGuest("Mabel", "mabel", 8), MakeGuest("Juno", "juno", 9) with { Small = s_InTown },
            new("Otis", "bundle_characters", "cook", "Idle",
                [.. CookMovements.All.Concat(TownMovements.All).Select(movement => movement.Name)], s_InTown),
        ],
    ];

    public void Add()
    {
        AddScene("GalleryFigures", s_People);
        for (var i = 0; i < s_Guests.Length; i++)
            AddScene($"GalleryGuests{i + 1}", s_Guests[i]);
    }

    private void AddScene(string name, Person[] people)
    {
        var camera = SceneObject.Draft("MainCamera");
        camera.Tag = "MainCamera";
        var view = camera.AddComponent<Camera>();
        var screen = Pane.Screen(name, kit);
        // Coins fly in the world, and must be in front.
        var canvas = screen.Object.GetComponent<Canvas>()!;
        (canvas.Mode, canvas.Camera) = (CanvasMode.Camera, view);
        screen.Fill("backdrop");
        var page = screen.Middle("Page", 1600, 1000);
        for (var i = 0; i < people.Length; i++)
            AddCard(page.Card(new Rect(24 + i * (CardWidth + 16), 44, CardWidth, 916)), people[i]);
        // Arrays are compared by reference, so this holds only for the very table that Add passes
        // first. A copy with the same people would get no helper sheet.
        if (people == s_People)
            AddHelpers(page);
        screen.LetButtonsBeHeard();
        bundle.AddScene(name, camera, screen.Object);
    }

    /// <param name="own">Animations that only this guest has.</param>
    private static Person MakeGuest(string name, string folder, int number, params string[] own) => new(
        name, $"bundle_{folder}", $"character_{number}_default", "WaitingInLine",
        ["WaitingInLine", .. own, .. GuestMovements.All.Skip(1).Concat(TownMovements.All).Select(movement => movement.Name)],
        [
            ["Traveling"], ["TravelingFront"], ["TravelingBack"],
            ["ReadyToTravel"], ["WaitingForRequest"], ["Traveling", "HandHold1", "HandHold2"],
            ["CheerStanding"], ["WaitingInLine"], ["WaitingInLineAngry"],
        ]);

    /// <summary>
    /// The large figure starts with the person's idle movement, and its label shows that name until
    /// a tap calls ShowNext.
    /// </summary>
    private void AddCard(Pane card, Person person)
    {
        card.Light(new Rect(8, 40, CardWidth - 16, 320));
        var large = AddFigure(card, person, new Vector2(CardWidth / 2, 332), 1, [person.Idle]);
        large.m_Repertoire = person.Movements;
        large.m_Name = card.Label(person.Idle, TextStyle.Small.Centred, new Rect(20, 354, CardWidth - 40, 26));
        card.Part("Next", new Rect(60, 60, CardWidth - 120, 290)).AsButton().Clicked.Calls(large, f => f.ShowNext);
        for (var i = 0; i < person.Small.Length; i++)
        {
            // Three small figures to a row: number 5 stands at x = 66 + 2 * 122 = 310 and y = 536
            // + 174 = 710. A ninth ends up at y = 884, just inside the card's height of 916, so a
            // fourth row would not fit.
            var place = new Vector2(66 + i % 3 * 122, 536 + i / 3 * 174);
            // Only the first movement is checked, as it is the base that decides the pose. The
            // chair is added before the figure so that it lies behind.
            if (person.Small[i][0] is "Sitting" or "WaitingForRequest" or "Sit")
                card.With(furniture).Picture("sym-chair", place.X - 8, place.Y, 0.68f);
            var figure = AddFigure(card, person, place, Small, person.Small[i]);
            if (person.Small[i].Contains("HandHold1"))
            {
                // Needs the figure made above, whose graphic the dishes follow. The tables list
                // "HandHold1" and "HandHold2" together, so finding the first is enough to fill
                // both hands.
                AddDish(card, figure, "dish-soup", "far-grip");
                AddDish(card, figure, "dish-cake", "near-grip");
            }
        }
        card.Title(person.Name);
        // Other people keep m_Coins unset.
        if (person == s_People[0])
            large.m_Coins = AddCoins(card, new Vector2(CardWidth / 2, 134));
    }

    /// <summary>Coins appear now and then, and whenever she is tapped.</summary>
    private ParticleEmitter AddCoins(Pane card, Vector2 place)
    {
        // Has no size, since it only marks the point from which the coins fly. Its scale turns the
        // burst's world units into canvas units.
        var source = card.Part("Coins", new Rect(place.X, place.Y, 0, 0));
        source.Transform.LocalScale = new Vector3(Canvas.UnitsPerWorldUnit);
        var coins = effects.AddCoinBurst(source.Object, 16);
        (coins.Duration, coins.Loops, coins.IsInWorld, coins.SortingOrder) = (6, true, false, 1);
        return coins;
    }

    /// <summary>
    /// The picture hangs a little away from a tiny part that follows the hand's bone. The part does
    /// not take over the bone's rotation, so the dish stays level while the arm turns.
    /// </summary>
    private static void AddDish(Pane card, GalleryFigure figure, string dish, string hand)
    {
        var thing = card.Part(dish, new Rect(0, 0, 2, 2));
        thing.Picture(dish, 1, -15, 0.3f);
        var follower = thing.Object.AddComponent<BoneFollower>();
        (follower.Source, follower.Bone, follower.Turns) = (figure.m_Graphic, hand, false);
    }

    /// <summary>
    /// The part is 2 by 2 and moved back by 1, which puts its middle exactly on the given place.
    /// The caller sets the repertoire, label and coins for a large figure; a small one needs only
    /// its movements.
    /// </summary>
    private static GalleryFigure AddFigure(Pane card, Person person, Vector2 place, float scale, string[] movements)
    {
        var made = card.Part(person.Name, new Rect(place.X - 1, place.Y - 1, 2, 2));
        made.Transform.LocalScale = new Vector3(scale, scale, 1);
        var graphic = made.Object.AddComponent<SkeletonGraphic>();
        // Lets taps through to the button that AddCard lays over the large figure.
        graphic.TakesRays = false;
        var figure = made.Object.AddComponent<GalleryFigure>();
        figure.m_Graphic = graphic;
        figure.m_Bundle = person.Bundle;
        // Only a name, to be looked up in the person's bundle: "avatar" becomes avatar_skeleton. A
        // misspelt figure is therefore not noticed here.
        figure.m_Skeleton = $"{person.Figure}_skeleton";
        figure.m_Movements = movements;
        return figure;
    }

    /// <param name="Small">Animations of the small figures: a base, and one layered over it.</param>
    private sealed record Person(
        string Name, string Bundle, string Figure, string Idle, string[] Movements, string[][] Small);
}
