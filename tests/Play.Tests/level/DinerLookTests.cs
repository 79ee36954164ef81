/*
 * Plays levels of the running game and checks what the scene shows: rings, bubbles, steam, dishes,
 * recipes and guests. Each test starts Run, opens a level, and then drives the shift step by step
 * or leaves it to a Waiter. Handlers on Run.Stepped watch the scene while the game advances and
 * gather what they see in locals, so they must be attached before the play they observe. Entities
 * of the shared game context and objects of the scene are two sides of the same thing, and
 * GameEntityLink leads from one to the other. Many tests also assert that the situation really
 * occurred, since a check inside a handler passes when it meets nothing.
 */
using System.Numerics;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests visual details of the running diner.</summary>
public sealed class DinerLookTests : PlayTest
{
    /// <summary>
    /// Each row names the level in which something first shows. The row (1, 8) plays level 7, where
    /// the meter must be missing, and then level 8, where it must be there. The level has to be at
    /// least 2, because level - 1 is entered first.
    /// </summary>
    [Theory]
    [InlineData(1, 8, "Brisko Meter")]
    [InlineData(1, 9, "microboost_heart_1")]
    [InlineData(2, 2, "Swap Bell/Bell")]
    [InlineData(2, 4, "microboost_bell_1")]
    public void What_a_lesson_explains_is_not_there_before(int chapter, int level, string name)
    {
        Run.Start();
        Run.EnterLevel(new LevelPath(1, chapter, level - 1));
        Run.BeginShift();
        Assert.False(Run.Sees(name));
        // The earlier level is finished and its outro left before the next one is entered, so both
        // looks happen in one run and on one progress.
        Run.EndShift(stars: 1);
        Run.GoThroughOutro();
        Run.EnterLevel(new LevelPath(1, chapter, level));
        Run.BeginShift();
        Assert.True(Run.Sees(name));
    }

    [Fact]
    public void A_table_with_a_ring_matches_the_next_guests()
    {
        Run.Start();
        Run.EnterLevel(6);
        Run.BeginShift();
        var (game, waiter, seated) = (Contexts.sharedInstance.game, new Waiter(Run, Pace.Average), 0);
        // Ends at the second match or after 80 rounds of one second. If too few turn up, the count
        // below the loop fails instead of the test running on.
        for (var seconds = 0; seated < 2 && seconds < 80; seconds++)
        {
            waiter.Work(1);
            var next = CustomerUtils.GetMovableCustomer(game.GetGroup(GameMatcher.CustomerParty).GetEntities());
            // A mark counts only while its ring shows one of its own ring pictures. Marks without
            // a ring object are passed over first.
            var ringed = Run.Host.Scenes.FindAll<ColourMark>().FirstOrDefault(
                static mark => mark.m_Ring != null && mark.m_Rings.Contains(mark.m_Ring.Sprite));
            if (next is null || ringed == null)
                continue;
            Picture($"ring-{++seated}");
            // Read right before the tap, so that matches which the waiter has made itself in the
            // meantime are not counted.
            var matches = LevelStatsUtils.LevelStatsEntity!.levelStats.colorMatches;
            // The mark sits somewhere below its table. The search climbs to the parent whose
            // entity has a colour, and that object's name is what gets tapped.
            Run.Tap(GameEntityLink.GetLinkedGameObject(
                GameNodeUtils.FindLinkedSceneParent(ringed.SceneObject, ColorUtils.HasColor))!.Name);
            Run.Wait(0.3);
            Assert.Equal(matches + 1, LevelStatsUtils.LevelStatsEntity!.levelStats.colorMatches);
        }
        Assert.Equal(2, seated);
    }

    [Fact]
    public void A_couple_stands_on_one_mat_and_says_that_one_colour_is_enough()
    {
        Run.Start();
        Run.EnterLevel(3);
        Run.BeginShift();
        var (waiter, text) = (new Waiter(Run, Pace.Average), StringManager.Instance.GetString("Speech:CustomerEitherColor"));
        var (hasMat, hasSaid) = (false, false);
        for (var seconds = 0; !(hasMat && hasSaid) && seconds < 50; seconds++)
        {
            waiter.Work(1);
            // The mat and the words need not be seen in the same second, so an earlier sighting is
            // kept.
            hasMat |= Run.Host.Scenes.FindAll<CoupleMat>().Any(static mat => mat.m_Picture.IsEnabled);
            // The assignment within the condition takes the picture only once, in the round in
            // which the text first appears.
            if (!hasSaid && (hasSaid = Run.Texts().Contains(text)))
                Picture("couple");
        }
        Assert.True(hasMat && hasSaid);
    }

    [Fact]
    public void A_speech_bubble_grows_with_its_text()
    {
        Run.Start();
        Run.EnterLevel(3);
        Run.BeginShift();
        // The bubble is put up directly, so the test does not depend on a moment in the level that
        // would bring it.
        HelperUtils.AddSpeechBubble(
            Contexts.sharedInstance.game, "HelperLevelEnding", layoutAnimSuffix: HelperUtils.Staying);
        Run.Wait(1);
        // Single also demands that no other bubble is open, as its size could be mistaken for this
        // one's.
        var room = Run.Host.Scenes.FindAll<SpeechBubbleFitter>().Single(static room => room.m_Bubble.SceneObject.IsActiveInTree);
        // The height with the ordinary text is the measure for the growth below, so it must be
        // taken before the words change.
        var usual = room.m_Bubble.Bounds.Size.Y;

        room.m_Words.Text = "So many words that they need three lines, even in the smallest letters we have!";
        Run.Wait(0.5);
        Picture("long-words");

        var (bubble, words) = (room.m_Bubble.Bounds, room.m_Words.Bounds);
        Assert.True(bubble.Size.Y > usual);
        // Both comparisons are strict: the words must lie wholly between the lower and the upper
        // edge. The width is not looked at.
        Assert.True(bubble.Min.Y < words.Min.Y && words.Max.Y < bubble.Max.Y);
    }

    [Fact]
    public void Steam_rises_only_from_hot_meals_that_are_there()
    {
        Run.Start();
        Run.EnterLevel(10);
        var steaming = new HashSet<string>();
        // The tables are gathered once, before the shift. The handler therefore checks for null on
        // each step, and passes over tables that are gone by then.
        var tables = Run.Host.Scenes.Active!.Roots.Where(root => root.Name is "table_1" or "table_2").ToList();
        Run.Stepped += () => tables.FindAll(table => table != null).ForEach(Look);

        new Waiter(Run, Pace.Quick).PlayShift();

        // The expected set comes first: these four must have steamed at some time, and further
        // dishes may have done so too.
        Assert.Superset(new HashSet<string> { "berry_pie", "bun", "coffee", "toasted_bun" }, steaming);
        Assert.DoesNotContain(steaming, static name => name is "lemonade" or "nothing" || name.EndsWith("_dirty"));

        void Look(SceneObject table)
        {
            // Steam is a child beside the picture of its dish, so the name comes from the first
            // sprite below their common parent. Steam without such a sprite is noted as "nothing",
            // which the test then refuses.
            foreach (var steam in table.FindAllBelow<MeshRenderer>().Where(shown => shown.SceneObject.Name == "Steam"))
                steaming.Add(steam.SceneObject.Parent!.FindBelow<SpriteRenderer>() is var dish && dish != null
                    ? dish.Sprite!.Name
                    : "nothing");
        }
    }

    [Fact]
    public void At_closing_time_everybody_walks_out_through_the_door()
    {
        Run.Start();
        Run.EnterLevel(4);
        // The dictionary is overwritten on each step and so ends with the last place at which each
        // guest was seen.
        var (game, guests, clouds) = (Contexts.sharedInstance.game, new Dictionary<SceneObject, Vector3>(), 0);
        Run.Stepped += () =>
        {
            // Guests who come and go earlier in the shift are ignored; only the closing phase
            // counts.
            if (!game.hasLevelEndDelay)
                return;
            clouds += Run.Sees(AssetInBundle.kParticleBurstEnterExitPath.name!) ? 1 : 0;
            foreach (var guest in Run.Host.Scenes.FindAll<CustomerFigureMotion>())
                guests[guest.SceneObject] = guest.m_Body.Position;
        };
        Run.BeginShift();
        var door = EntranceDoorView.Doorstep;

        // Nobody serves here. The wait has to last beyond closing time until the guests are out,
        // or the last positions would lie somewhere on their way.
        Run.Wait(78);

        Assert.NotEmpty(guests);
        Assert.All(guests.Values, last => Assert.True(Vector3.Distance(door!.Value, last) < 0.01f));
        // Counts the steps in which a burst was visible during closing, so even one short cloud
        // fails the test.
        Assert.Equal(0, clouds);
    }

    [Fact]
    public void Only_served_dishes_stand_on_a_table()
    {
        Run.Start();
        Run.EnterLevel(10);
        var (game, served, dirty, sentAway) = (Contexts.sharedInstance.game, 0, 0, 0);
        Run.Stepped += () =>
        {
            Run.Host.Scenes.FindAll<OrderedDishesMotion>().ForEach(Look);
            // Tried on each step until it has succeeded once. After that, the shift goes on
            // undisturbed.
            if (sentAway == 0)
                Array.ForEach(game.GetGroup(GameMatcher.CustomerParty).GetEntities(), SendAwayWithHalfOfTheOrder);
        };

        new Waiter(Run, Pace.Slow).PlayShift();

        // Proves that all three situations came up: a served dish, a dirty one, and a party that
        // left with its order half done. Without this, a shift that showed no dishes would pass.
        Assert.True(served > 0 && dirty > 0 && sentAway > 0);

        void SendAwayWithHalfOfTheOrder(GameEntity party)
        {
            var list = CustomerRequestLayoutUtils.FindList(CustomerUtils.GetStation(party, game), game);
            // The list pattern fits only exactly two pending requests, so that one can be
            // fulfilled while the other stays open.
            if (!CustomerUtils.IsWaitingForRequest(party)
                || CustomerRequestLayoutUtils.GetAllPendingSupplyRequestsFromLayoutList(list, game) is not [var first, _])
                return;
            sentAway++;
            // Serving the first dish and leaving at once makes the hard case: one dish belongs on
            // the table, and the other must not appear there.
            CustomerRequestLayoutUtils.FulfillRequest(game, list, first, [party]);
            CustomerUtils.Leave(party, game);
        }

        void Look(OrderedDishesMotion order)
        {
            foreach (var dish in order.m_Dishes)
            {
                // Leaves out what does not stand on the table: inactive dishes, dishes shrunk to
                // almost nothing, and those whose slot is above the tip and which thus still hang
                // in the order.
                if (!dish.SceneObject.IsActiveInTree || dish.Transform.Scale.Y < 0.01f
                    || dish.SceneObject.Parent!.Transform.Position.Y > order.m_Tip.Position.Y)
                    continue;
                var picture = ((SpriteRenderer)dish.m_Picture).Sprite!.Name;
                var request = GameEntityLink.GetLinkedEntity(dish.SceneObject)!;
                // The picture is asked first, so a dirty plate is accepted whatever its request
                // says. Any other dish needs a request that is no longer pending.
                if (picture.EndsWith("_dirty", StringComparison.Ordinal))
                    dirty++;
                else if (request is { hasRequest: true, request.requestState: not RequestState.Pending })
                    served++;
                else
                    Assert.Fail($"Nobody has served the {picture}.");
            }
        }
    }

    /// <summary>
    /// The numbers are positions in the order, 0 for left and 1 for right, in the sequence of
    /// serving. The row (false, 1, 0) serves the right dish first. With true, the dish served first
    /// is replaced by one that was not ordered.
    /// </summary>
    [Theory]
    [InlineData(false, 0, 1)]
    [InlineData(false, 1, 0)]
    [InlineData(true, 0, 1)]
    [InlineData(true, 1, 0)]
    public void Each_dish_stands_on_the_side_on_which_it_was_ordered(bool isFirstInexact, params int[] served)
    {
        Run.Start();
        Run.EnterLevel(10);
        Run.BeginShift();
        var (game, waiter) = (Contexts.sharedInstance.game, new Waiter(Run, Pace.Average));
        OrderedDishesMotion? order = null;
        for (var seconds = 0; order is null && seconds < 60; seconds++)
        {
            waiter.Work(1);
            // Waits for an order of exactly two different dishes. Two equal ones could not be told
            // apart by their supply ids further down.
            order = Run.Host.Scenes.FindAll<OrderedDishesMotion>().Find(one =>
                OpenDishes(one) is [var left, var right] && left != right);
        }
        Assert.NotNull(order);
        // Taken once and kept, because OpenDishes lists only pending requests and gets shorter
        // with each dish served.
        var dishes = OpenDishes(order);
        var party = GameNodeUtils.FindLinkedSceneParent(order.SceneObject, static entity => entity.hasCustomerStation)!;
        var list = CustomerRequestLayoutUtils.FindList(party, game);

        foreach (var dish in served)
        {
            var request = CustomerRequestLayoutUtils.GetAllPendingSupplyRequestsFromLayoutList(list, game)
                .Find(request => EntitySupplyUtils.GetSupplyId(request) == dishes[dish])!;
            if (isFirstInexact && dish == served[0])
            {
                // A supply that is neither of the two ordered ones, so that its id still points to
                // one dish only.
                var other = StaticConfigController.Instance.Config!.supplies.Values.First(supply => !dishes.Contains(supply.id));
                request.ReplaceSupply(other);
                // The id is written back because the check below finds the shown dish by it.
                dishes[dish] = other.id;
            }
            CustomerRequestLayoutUtils.FulfillRequest(
                game, list, request, GameNodeUtils.FindAlloc(party, game, CustomerUtils.IsWaitingForRequest));
            Run.Wait(0.7);
            // Looks at everything served so far. With 1, 0 the first round checks dish 1 and the
            // second checks both, so a dish that shifts when its neighbour arrives is noticed.
            foreach (var one in served[..(Array.IndexOf(served, dish) + 1)])
            {
                var shown = Array.Find(order.m_Dishes, shown =>
                    GameEntityLink.GetLinkedEntity(shown.SceneObject) is { hasRequest: true } entity
                    && EntitySupplyUtils.GetSupplyId(entity) == dishes[one])!;
                // Dish 0 must stand left of the tip, which gives -1, and dish 1 right of it, which
                // gives 1. Standing exactly below gives 0 and fails.
                Assert.Equal(one == 0 ? -1 : 1, MathF.Sign(shown.Transform.Position.X - order.m_Tip.Position.X));
            }
        }

        // Keeps the sequence of m_Dishes, on which the meaning of 0 and 1 as left and right rests.
        static int[] OpenDishes(OrderedDishesMotion order) => EntitySupplyUtils.GetSupplyIds(
            order.m_Dishes.Select(static dish => GameEntityLink.GetLinkedEntity(dish.SceneObject)!)
                .Where(DeliveryUtils.IsPendingSupplyRequest));
    }

    [Fact]
    public void Dots_of_a_further_order_look_out_above_a_recipe()
    {
        Options = Options with { Player = "2-2-9" };
        Run.Start();
        Run.Do("level 2-2-9");
        Run.BeginShift();
        var waiter = new Waiter(Run, Pace.Average);
        MoreToComeMark? more = null;
        // Checked on each step and not only at the end. Steps without active dots pass, as the
        // sequence is then empty.
        Run.Stepped += () => Assert.All(
            Run.Host.Scenes.FindAll<MoreToComeMark>().Where(static one => one.m_Mark.IsActive), DotsFitTheirBubble);
        // At most 200 steps of 0.2 seconds, which is 40 seconds of play.
        for (var steps = 0; more is null && steps < 200; steps++)
        {
            waiter.Work(0.2);
            more = Run.Host.Scenes.FindAll<MoreToComeMark>().FirstOrDefault(static one =>
                one.m_Mark.IsActive && one.m_Steps.FindOrdered() is not null);
        }

        Assert.NotNull(more);
        // The dish is exchanged in an order that is already on show, so the dots have to find
        // their place above the new recipe within the half second that follows.
        GameEntityLink.GetLinkedEntity(more.m_Steps.m_Dish)!.ReplaceSupply(
            StaticConfigController.Instance.GetSupplyById(205));
        Run.Wait(0.5);
        Picture("dots-above-recipe");
        var dots = more.m_Mark.GetComponent<SpriteRenderer>()!.Bounds;
        // It is not enough that the dots touch the upper edge of the recipe: they must rise more
        // than 0.1 above it.
        Assert.True(dots.Max.Y > more.m_Steps.FindShownArea()!.Value.Max.Y + 0.1f);

        static void DotsFitTheirBubble(MoreToComeMark one)
        {
            var (dots, bubble) = (one.m_Mark.GetComponent<SpriteRenderer>()!.Bounds, one.m_Bubble.Bounds);
            Assert.True(dots.Max.X - dots.Min.X <= bubble.Max.X - bubble.Min.X + 0.01f);
        }
    }

    /// <summary>
    /// Gives two dishes and the number of recipe strips expected for them: twice 105 needs one
    /// strip, 205 and 207 need two.
    /// </summary>
    [Theory]
    [InlineData("1-2-3", 105, 105, 1)]
    [InlineData("2-1-9", 205, 207, 2)]
    public void Equal_dishes_share_a_recipe_and_different_ones_keep_apart(string level, int one, int other, int recipes)
    {
        Options = Options with { Player = level };
        Run.Start();
        Run.Do($"level {level}");
        Run.BeginShift();
        var waiter = new Waiter(Run, Pace.Average);
        DishSteps[]? order = null;
        for (var seconds = 0; order is null && seconds < 60; seconds++)
        {
            waiter.Work(1);
            // The members of an order share the list m_All, so any of them leads to the whole.
            // Exactly two must have ordered something.
            order = Run.Host.Scenes.FindAll<DishSteps>().Select(static steps => steps.m_All).FirstOrDefault(
                static all => all.Count(static steps => steps.FindOrdered() is not null) == 2);
        }

        Assert.NotNull(order);
        // What stands ready needs no recipe.
        foreach (var station in Contexts.sharedInstance.game.GetGroup(GameMatcher.FullRefillStation).GetEntities())
            station.ReplaceQuantity(0);
        // Zip stops after the two given dishes, so further entries of the order are left as they
        // are.
        foreach (var (steps, dish) in order.Zip([one, other]))
            GameEntityLink.GetLinkedEntity(steps.m_Dish)!.ReplaceSupply(
                StaticConfigController.Instance.GetSupplyById(dish));
        Run.Wait(0.1);

        var shown = order.Select(static steps => steps.m_Steps).Where(static steps => steps.IsActive).ToArray();
        Assert.Equal(recipes, shown.Length);
        // Pairs each strip with the next one. With a single strip there is no pair, and only the
        // count above matters.
        foreach (var (left, right) in shown.Zip(shown.Skip(1)))
        {
            // Positions at least one scaled sprite width apart mean that equally wide strips do
            // not overlap.
            var width = left.GetComponent<SpriteRenderer>()!.Sprite!.Size.X * left.Transform.Scale.X;
            Assert.True(right.Transform.Position.X - left.Transform.Position.X >= width);
        }
        // They stand out above the bubble, where they may cover a station.
        Assert.All(shown, strip => Assert.Equal(
            FindTapped(order[0].Transform.Position),
            FindTapped(strip.GetComponent<SpriteRenderer>()!.Bounds.Max - new Vector3(0.1f, 0.1f, 0))));
        Picture($"recipes-{level}");
    }

    [Fact]
    public void Taps_on_dishes_meters_and_faces_meet_only_their_table_and_nobody_has_a_twin_or_comes_back_at_once()
    {
        Run.Start();
        Run.EnterLevel(10);
        var tables = FindTables();
        var pairs = 0;
        // The first set holds all figures seen, the second those seen in their first skin. Equal
        // counts at the end mean that each kind of figure also came in that skin.
        var (kinds, namedKinds) = (new HashSet<SkeletonData?>(), new HashSet<SkeletonData?>());
        var present = new HashSet<CustomerColouring>();
        var lastSeen = new Dictionary<(SkeletonData?, string), double>();
        Run.Stepped += () =>
        {
            LookWhoComes();
            // Once everybody is going home, the guests are no longer at their tables, so taps on
            // them are not checked.
            if (!CustomerFigureMotion.AreAllGoingHome)
                tables.FindAll(table => table != null).ForEach(Look);
            var named = Run.Host.Scenes.FindAll<CustomerColouring>()
                .Select(guest => (Figure: guest.GetComponent<SkeletonAnimation>()!, guest.m_Skins))
                .Where(guest => guest.Figure.Skeleton!.Skin!.Name == guest.m_Skins[0])
                .Select(guest => guest.Figure.Data).ToList();
            // Two guests of the same figure, both in their first skin, would shorten the distinct
            // list and fail on that very step.
            Assert.Equal(named.Distinct(), named);
            namedKinds.UnionWith(named);
            kinds.UnionWith(Run.Host.Scenes.FindAll<CustomerColouring>().Select(static guest => guest.m_Figure.Data));
        };

        new Waiter(Run, Pace.Average).PlayShift();

        Assert.True(pairs > 0);
        // The result shows them.
        Assert.Equal(kinds.Count, namedKinds.Count);

        void LookWhoComes()
        {
            const double soon = 10;
            var now = Run.Host.Clock.GameTime;
            var guests = Run.Host.Scenes.FindAll<CustomerColouring>().Where(static guest => guest.m_Skins.Length > 1)
                .ToDictionary(static guest => guest, static guest => (guest.m_Figure.Data, guest.m_Figure.Skeleton!.Skin!.Name));
            // Only a guest who was absent on the step before is tested: the same figure and skin
            // must not have been seen for ten seconds. A look never seen counts as seen at -10, so
            // it passes even at time 0.
            foreach (var (guest, look) in guests)
                Assert.True(present.Contains(guest) || now - lastSeen.GetValueOrDefault(look, -soon) >= soon);
            present = [.. guests.Keys];
            // Renewed on each step while the guest is there, so the ten seconds run from the
            // moment of leaving.
            foreach (var look in guests.Values)
                lastSeen[look] = now;
        }

        void Look(SceneObject table)
        {
            var guests = table.FindAllBelow<CustomerColouring>();
            var faces = table.FindAllBelow<CustomerFigureMotion>()
                .Select(guest => guest.Transform.ToWorld(new Vector3(0, 1.5f, 0)));
            // A dish may still be flying to its slot.
            var things = table.FindAllBelow<LeavesAfterimage>().Select(thing => thing.SceneObject)
                .Select(thing => (thing.Name == "Dish" ? thing.Parent! : thing).Transform.Position);
            // Each point must hit the collider of its own table. A hit on a neighbour, or on
            // nothing, fails.
            foreach (var point in faces.Concat(things))
                Assert.Equal(table, FindTapped(point));

            // Only tables with exactly two guests count as pairs, and these must not share a
            // figure.
            if (guests is [var one, var other])
            {
                pairs++;
                Assert.NotSame(one.m_Figure.Data, other.m_Figure.Data);
            }
        }
    }

    /// <summary>Their tables stand close behind each other.</summary>
    [Theory]
    [InlineData(2, 2, 9)]
    [InlineData(11, 1, 9)]
    public void The_place_for_a_bubble_over_a_free_table_leaves_taps_to_the_table_behind(int venue, int chapter, int level)
    {
        Options = Options with { Player = "all" };
        Run.Start();
        Run.EnterLevel(new LevelPath(venue, chapter, level));
        var tables = FindTables();
        // Makes sure that the level has enough tables for one to stand behind another.
        Assert.True(tables.Count > 3);
        // The middle of each table must belong to that table, and not to an area that a table in
        // front of it keeps for its bubble.
        Assert.All(tables, table => Assert.Equal(table, FindTapped(table.Transform.Position)));
    }

    [Fact]
    public void Guests_think_while_they_eat_exactly_if_they_will_order_again()
    {
        Run.Start();
        Run.EnterLevel(new LevelPath(1, 2, 4));
        var game = Contexts.sharedInstance.game;
        // Holds, for each party that is eating, whether its table showed the dots when last seen.
        // The last look before the state changes is the one that counts.
        var promised = new Dictionary<GameEntity, bool>();
        var calls = new HashSet<bool>();
        Run.Stepped += Look;

        new Waiter(Run, Pace.Quick).PlayShift();

        // Some of them order from the menu.
        Assert.Equal(2, calls.Count);

        void Look()
        {
            foreach (var party in game.GetGroup(GameMatcher.CustomerParty).GetEntities())
            {
                var isCalling = CustomerUtils.HasCustomerState(party, CustomerState.Requesting);
                if (CustomerUtils.HasCustomerState(party, CustomerState.Consuming))
                {
                    var table = GameEntityLink.GetLinkedGameObject(CustomerUtils.GetStation(party, game));
                    // Needs both the cloud and its first dot; a cloud without dots is no promise.
                    if (table != null && table.FindBelow<ThoughtSign>() is { } thought)
                        promised[party] = thought.m_Cloud.IsEnabled && thought.m_Dots[0].IsActiveInTree;
                }
                else if ((isCalling || CustomerUtils.HasCustomerState(party, CustomerState.WaitingForRequest))
                    && promised.Remove(party, out var hadDots))
                {
                    // Remove has taken the entry out with its value, so each meal is judged once,
                    // by the first state that follows it.
                    Assert.True(hadDots);
                    // Notes whether they called the waiter or ordered directly. The test wants to
                    // have seen both.
                    calls.Add(isCalling);
                }
                else if (CustomerUtils.IsInLeavingState(party) && promised.Remove(party, out hadDots))
                {
                    Assert.False(hadDots);
                }
            }
        }
    }

    [Fact]
    public void Guests_of_another_colour_bring_their_sign_to_the_table()
    {
        Run.Start();
        Run.EnterLevel(new LevelPath(1, 2, 4));
        Run.BeginShift();
        var parties = Contexts.sharedInstance.game.GetGroup(GameMatcher.CustomerParty);
        GameEntity? party = null;
        // The condition also stores the party it finds, which the choice of a table below needs.
        Run.Until(() => (party = CustomerUtils.GetMovableCustomer(parties.GetEntities())) is not null, 20);
        // The table must be free for this party but offer it no matching colour, as only then do
        // the guests bring their own sign.
        var table = FindTables().First(place => GameEntityLink.GetLinkedEntity(place) is { } free
            && TableChoice.IsFreeFor(free, party!) && TableChoice.FindColourFor(free, party) == StationColor.kNone);
        var mark = table.FindBelow<ColourMark>()!;
        var (cloth, brought) = (mark.m_Picture, mark.m_Brought!);
        var old = cloth.Sprite;

        Run.Tap(table.Name);
        Run.Until(() => CustomerUtils.IsInSeatedState(party!), 2);
        Run.Step(3);
        // The party already counts as seated here, but its figures are still walking. Until they
        // arrive, the cloth keeps its old picture and the sign is carried separately.
        Assert.Equal(old, cloth.Sprite);
        Assert.NotNull(brought.Sprite);

        Run.Until(() => cloth.Sprite != old, 2);
        // Checked right when the cloth changes: by then every guest must have arrived, and the
        // carried sign must be gone.
        Assert.All(table.FindAllBelow<CustomerFigureMotion>(), static guest => Assert.True(guest.HasArrived));
        Assert.Null(brought.Sprite);
    }

    /// <summary>
    /// Starts from the colliders, since taps meet those. The results can therefore be compared
    /// directly with what FindTapped returns.
    /// </summary>
    private List<SceneObject> FindTables() => Run.Host.Scenes.FindAll<PolygonCollider>()
        .ConvertAll(static area => area.SceneObject)
        .FindAll(static place => place.Name.StartsWith("table_", StringComparison.Ordinal));

    /// <summary>
    /// A cast without direction tests a single point. The result is null if no collider lies there.
    /// </summary>
    private SceneObject? FindTapped(Vector3 point) =>
        Run.Host.Physics.Cast(point.AsVector2(), Vector2.Zero)?.Collider.SceneObject;
}
