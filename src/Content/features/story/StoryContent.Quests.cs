/*
 * Composes the cutscenes around the quests of the story, and those that follow certain won levels.
 * For a quest, Before makes the intro and ends it with a conversation, while After or a direct
 * call of Scene starts the outro, to which the caller chains further steps. Scene also registers a
 * draft for the check at the end of the build, so Add has to set m_Build before it calls these
 * methods. The scene names are the link to the quests, so a changed number or suffix cuts a quest
 * off from its scene.
 */
using System.Numerics;

namespace Marrowick.Content;

/// <remarks>
/// Scenes before and after the quests of the story. Quests find them by name: "q102_intro", "q102_outro".
/// </remarks>
internal sealed partial class StoryContent
{
    private void AddQuestScenes()
    {
        // Spoon, letter and coin come from the story's own art, whose atlas Add puts into the same
        // bundle as the scenes.
        var loot = m_Build.Art(Name);
        Before(102, "diner_terrace", "odette", "nell");
        // The spoon lies on her table.
        After(102, "diner_terrace").Seat("diner_terrace", "odette", new Vector2(-32, 6))
            .Steal("diner_terrace", loot.SpriteOf("spoon"), new Vector2(0.2f, 0.58f))
            .Say("diner_terrace", "odette", "story:q102", TownMovements.Grumble);
        Before(104, "lamps", "milo", "nell");
        // Calls Scene directly, because After would gather people with 0 instead of a list of
        // spots. The name must still follow the pattern "q{quest}_outro". There are as many spots
        // as people, which has to stay so when somebody joins.
        Scene("q104_outro").Gather("lamps", [new(-1.2f, -0.7f), new(1, -0.8f)], "milo", "nell").Reveal("lamps", "lit")
            .Hold("milo", loot.SpriteOf("letter")).Say("lamps", "milo", "story:q104", "Gasp");
        Before(106, "paving", "victor", "nell", "bruno");
        // It is Victor's shoe.
        After(106, "paving").Gather("paving", [new(-1.2f, -3.1f), new(3.2f, -3.1f), new(1.2f, -3.1f)], "nell", "victor", "bruno")
            .Say("paving", "bruno", "story:q106", "Shrug");
        Before(108, "fountain", "pia", "nell");
        // Without a look, After adds no steps, so this chain gathers the people itself. The order
        // tells the story: Pia speaks about the coin while it is there, then it is taken, and only
        // then come her gasp and Victor's line.
        After(108, "fountain").Gather("fountain", 0, "victor", "pia", "nell").Say("fountain", "pia", "story:q108:coin", "Hooray")
            .Steal("fountain", loot.SpriteOf("coin"), new Vector2(0.2f, -0.5f)).Say("fountain", "pia", "story:q108", "Gasp")
            .Say("fountain", "victor", "story:q108:shoe", "Hooray");
        Before(110, "market", "milo", "nell");
        After(110, "market").Talk("market", "q110_end", "nell", "finn");

        Before(202, "pond", "otis", "nell");
        After(202, "pond").Say("pond", "otis", "story:q202", "Proud", spot: 3);
        Before(204, "huts", "juno", "nell");
        After(204, "huts").Say("huts", "juno", "story:q204", "Shrug");

        Before(302, "bandstand", "mabel", "nell", "otis");
        After(302, "bandstand").Say("bandstand", "otis", "story:q302", "Think");
        Before(304, "windmill", "bruno", "nell");
        After(304, "windmill", "turning", "bruno").Say("windmill", "bruno", "story:q304", "Proud");
        Before(306, "fields", "pia", "nell");
        // The result is shown at the fields, but the conversation takes place at the beacon, so
        // two places are named.
        After(306, "fields").Look("fields").Talk("beacon", "q306_end", "pia", "nell", "finn");

        Before(402, "clock_tower", "vera", "nell");
        After(402, "clock_tower", "ticking", "vera").Say("clock_tower", "vera", "story:q402", "Sigh");
        Before(403, "diner_terrace", "milo", "nell", "otis");
        Scene("q403_outro").Talk("diner_terrace", "q403_end", "nell", "otis", "vera");
        Before(404, "pizza_garden", "mabel", "nell", "bruno");
        // The view is framed before the party comes together, and the cheer closes the scene after
        // the last line.
        Scene("q404_outro").Visit(2).Frame(4.6f, new Vector2(0.8f, 1.5f)).Party("pizza_garden", "mabel", "nell", "bruno", "odette", "milo", "vera", "otis", "pia")
            .Say("pizza_garden", "mabel", "story:q404", "Proud").Cheer();

        Before(502, "pizza_garden", "odette", "nell", "otis");
        After(502, "pizza_garden").Say("pizza_garden", "odette", "story:q502", "Laugh");
        Before(504, "train", "milo", "nell");
        After(504, "train").Say("train", "milo", "story:q504", "Hooray");
        Before(506, "hammer", "bruno", "nell");
        // Odette stands beside the mallet.
        Scene("q506_outro").Gather("hammer", [new(-2.4f, -0.7f), new(1.5f, -0.5f), new(2.9f, -0.7f)], "bruno", "odette", "nell")
            .Reveal("hammer", "standing").Strike("odette", "event:/sfx/map/common_cutscene/strength_tester")
            .Say("hammer", "odette", "story:q506", "Shrug");

        Before(602, "jetties", "mabel", "nell");
        After(602, "jetties").Talk("jetties", "q602_end", "mabel", "nell", "finn");
        Before(604, "boat", "nell", "bruno", "milo");
        After(604, "boat").Talk("boat", "q604_end", "finn", "nell");
        Before(605, "hotel_garden", "mabel", "nell", "juno");
        Scene("q605_outro").Visit(3).Frame(5.1f, new Vector2(1.2f, 2.6f)).Party("hotel_garden", "juno", "nell", "mabel", "victor", "odette", "pia", "otis", "milo")
            .Say("hotel_garden", "juno", "story:q605", "Think").Cheer();

        Before(702, "hotel_garden", "victor", "nell", "juno");
        After(702, "hotel_garden").Say("hotel_garden", "juno", "story:q702", "Shrug");
        Before(704, "dance_floor", "pia", "nell", "odette");
        After(704, "dance_floor").Look("dance_floor").Talk("beacon", "q704_end", "pia", "nell", "finn");
        Before(706, "beacon", "finn", "nell", "pia");
        // The quest begins at the beacon and ends at the gull house. As no look is given, After
        // ignores its place, and the one passed to Say decides.
        After(706, "gull_house").Say("gull_house", "finn", "story:q706", "Laugh", spot: 1);

        Before(802, "ferry", "mabel", "nell", "victor");
        After(802, "ferry", "landing", "victor").Say("ferry", "victor", "story:q802", "Gasp");
        Before(804, "beacon", "finn", "nell");
        // Nobody is named as a watcher, so Gather gets an empty cast and the beacon is still
        // revealed as lit. The ferry follows only after that, and the talk returns to the beacon.
        After(804, "beacon", "lit").Look("ferry")
            .Arrive(m_Build.Art("town/harbour").SpriteOf("ferry-boat"), new(2160, 420), new(1950, 500))
            .Talk("beacon", "q804_end", "nell", "vera").Cheer();
    }

    /// <summary>Scenes that play as soon as their level is won, whatever the progress of the story.</summary>
    private void AddScenesOfLadder()
    {
        // These names carry the number of a level, not chapter and quest, so they bypass Before
        // and After and have no intro here.
        Scene("q11_outro").Lift("fog_south").Talk("huts", "q11_end", "otis", "nell");
        Scene("q12_outro").Lift("fog_farm").Say("windmill", "pia", "story:q12", "Laugh");
        // Bruno speaks twice, and the steps between his lines matter: the first text belongs
        // before the completion and the reveal, the second after them.
        Scene("q13_outro").Say("bandstand", "bruno", "story:q13:before", "Point").ShowComplete("q13").Reveal("ts_townhall_base")
            .Say("bandstand", "bruno", "story:q13", "Shrug");
        Scene("q14_outro").Lift("fog_harbour").Say("clock_tower", "vera", "story:q14", "Think");
        // ShowPizzeria returns the scene it was given, so the chain can go on. No cast is passed,
        // which makes it an empty array.
        ShowPizzeria(Scene("q15_outro"), "story:q15").Visit(2);
        Scene("q16_outro").Lift("fog_pier").Say("jetties", "otis", "story:q16", "Point");
        Scene("q17_outro").Frame(6.2f, new Vector2(-0.6f, -0.7f)).Title("story:q17", "beacon", 2.3f).Visit(3);
    }

    /// <summary>Adds the scene before a quest. The first scene of a chapter includes its title.</summary>
    private void Before(int quest, string place, params string[] cast)
    {
        // Quest 304 gives the scene "q304_intro" and the conversation "q304", without a title.
        // Quest 302 also gets the title "story:3", since 302 % 100 is 2 and 302 / 100 is 3. The
        // first quest of a chapter must therefore end in 02.
        var scene = Scene($"q{quest}_intro");
        // 502 and 702 end in 02 as well, so they have to be tested before the general case, or
        // they would get the ordinary title.
        if (quest == 502)
            ShowPizzeria(scene, "story:5", cast);
        else if (quest == 702)
            // Above the pale walls of the hotel.
            scene.Title("story:7", place, 2.2f, cast);
        else if (quest % 100 == 2)
            scene.Title($"story:{quest / 100}", place, cast: cast);
        // Comes last in each case, so that a title precedes the conversation. The same cast goes
        // to both.
        scene.Talk(place, $"q{quest}", cast);
    }

    /// <summary>Shows the whole pizzeria with its sign, and a title below it.</summary>
    private static StoryScene ShowPizzeria(StoryScene scene, string title, params string[] cast) =>
        scene.Frame(5.25f, new Vector2(0.8f, 1)).Title(title, "pizza_garden", -3.3f, cast);

    /// <param name="look">New look of the place; null when the player has chosen it, and it is already there.</param>
    /// <param name="people">Those who watch the change.</param>
    private StoryScene After(int quest, string place, string? look = null, params string[] people)
    {
        // After(304, "windmill", "turning", "bruno") starts "q304_outro", gathers Bruno at the
        // windmill and then reveals its look, so he is there to see the change. With a null look,
        // place and people have no effect and the caller gets an empty scene to fill.
        var scene = Scene($"q{quest}_outro");
        return look is null ? scene : scene.Gather(place, 0, people).Reveal(place, look);
    }
}
