/*
 * Completes, checks and reads the venue data in the configuration tables; the class keeps no
 * state, so everything passes through the tables and JSON nodes handed in. Complete changes the
 * rows in a fixed order: it strips the cook's stations, lets LevelPlans fill in each venue, then
 * lists the venues of each neighbourhood. Check registers rules for fields and rows, and leaves
 * the comparison with the scenes to the end, where CheckPlaces hands one venue's stations, layouts
 * and levels to four narrower checks. NeedsCook and CheckMenu share OpeningOf to tell whether a
 * station is open yet.
 */
using System.Text.Json.Nodes;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Rules for the tables of all venues: chapters, levels, stations, dishes and layouts.</summary>
internal sealed class VenueTables() : FeatureContent("venues")
{
    /// <summary>Whether the player cooks there directly, in levels of an event.</summary>
    public static bool IsKitchen(JsonNode venue) => (string)venue["chapters"]![0]!["type"]! == "cooking";

    /// <summary>Whether the cook prepares any dish of the level.</summary>
    public static bool NeedsCook(Configuration tables, JsonNode chapter, JsonNode level)
    {
        var cooked = FindCooked(tables);
        // Pairs compare by chapter first and by level second. At (3, 1) a station that opens at
        // (2, 5) counts, while one that opens at (3, 2) does not yet.
        var now = ((int)chapter["id"]!, (int)level["id"]!);
        return tables.RowsOf("stations").OfType<JsonObject>()
            .Where(station => chapter["stationIds"]!.AsArray().Any(id => JsonNode.DeepEquals(id, station["id"])))
            .Where(station => OpeningOf(station).CompareTo(now) <= 0)
            .Any(station => station["recipes"]!.AsArray().Any(recipe => cooked.Contains((int)recipe!["supplyId"]!)));
    }

    /// <summary>Fills in the venues of each neighbourhood from the rows of the venues.</summary>
    public override void Complete(Configuration tables)
    {
        RemoveCooksTemplates(tables);
        foreach (var venue in tables.RowsOf("venues"))
            new LevelPlans(tables, venue!.AsObject()).FillIn();
        foreach (var neighborhood in tables.RowsOf("neighborhoods"))
        {
            // A JSON node can have just one parent, so each id is cloned before it joins the new
            // list. The list keeps the order of the venue rows and is empty for a neighbourhood
            // without venues.
            neighborhood!["venueIds"] = new JsonArray(
            [
                .. tables.RowsOf("venues")
                    .Where(venue => JsonNode.DeepEquals(venue!["neighborhoodId"], neighborhood["id"]))
                    .Select(venue => venue!["id"]?.DeepClone()),
            ]);
        }
    }

    public override void Check(ConfigurationCheck check)
    {
        check.References("characters", "characterIds");
        check.References("layouts", "layoutId");
        check.References("supplies", "advice", "supplyId");
        check.References("venueModalTeasers", "modalTeaser");
        check.References("venues", "venueId");
        check.ReferencesToAll("layouts", "venueLayoutId");
        check.ReferencesToAll("stations", "stationIds");
        check.ReferencesToAll("supplies", "supplyIds");
        check.ReferencesToAll("venues", "venueIds");
        check.Items("restaurantRowVenueUnlock", "venues");
        check.Parts("supplies", "composition", "ingredients");
        foreach (var list in (string[])["characterIds", "levels", "parties", "stationIds", "supplyIds"])
            check.Length(list, least: 1);
        check.Length("delays", least: 2, most: 2);
        check.AboveZero(
            "customerStationRepairSeconds",
            "delays",
            "endConditionTarget",
            "fastServiceOrderedTime",
            "fastServiceSeatedTime",
            "fastServiceServedTime",
            "maxQueueSize",
            "maxServings",
            "partyWaveSize",
            "star",
            "target",
            "ticketQueueMinDurationInMilliseconds",
            "venueLayoutId");
        // These three get rows of different kinds, so each ends without a report when the row
        // lacks the fields it looks at.
        check.EachRow(row => CheckUnlock(check, row));
        check.EachRow(row => CheckStars(check, row));
        check.EachRow(row => CheckMenu(check, row));
        check.EachValue("parties", card => CheckGuests(check, card));
        check.AtEnd(() =>
        {
            foreach (var venue in check.RowsOf("venues"))
                CheckPlaces(check, venue!);
        });
    }

    /// <summary>
    /// Reads the fields by name and type and lets the values go, so the calls on the parser are its
    /// whole effect.
    /// </summary>
    public override void ReadAsServer(DictParser tables)
    {
        var own = tables.GetChildDictParser("server", typeof(Configuration));
        own.GetBool("hasAllRecipes");
        own.GetInt("mostSandDollars");
        var parties = own.GetChildDictParser("parties", typeof(Configuration));
        parties.GetInt("orderDelayInMilliseconds");
        parties.GetInt("processingTimeInMilliseconds");
        parties.GetInt("shiftsPerLoot");
        parties.GetParsedObjects("loot", ItemQuantity.Parse);

        tables.GetParsedObjects("characters", guest =>
            guest.GetChildDictParser("server", typeof(Configuration)).GetString("letter"));

        tables.GetParsedObjects("supplies", supply => (
            supply.GetOptInt("sameAs", 0),
            supply.GetOptParsedObject("server", use => (use.GetString("order"), use.GetBool("rare")))));
        tables.GetParsedObjects("stations", station => station.GetOptParsedObject(
            "server", use => (use.GetBool("seat"), use.GetInt("inserts"))));

        tables.GetParsedObjects("venues", venue =>
            venue.GetParsedObjects("chapters", chapter =>
                chapter.GetParsedObjects("levels", level =>
                {
                    var deck = level.GetChildDictParser("server", typeof(Configuration));
                    return (deck.GetIntArray("delays"), deck.GetStringArray("parties"), deck.GetIntArray("advice"),
                        deck.GetInt("par"));
                })));
    }

    /// <summary>
    /// Removes the templates of stations at which the cook makes dishes from nothing: they have no place in the room, and
    /// hold nothing.
    /// </summary>
    private static void RemoveCooksTemplates(Configuration tables)
    {
        var cooked = FindCooked(tables);
        foreach (var station in tables.RowsOf("stations"))
        {
            var recipes = station!["recipes"]!.AsArray();
            // Stations with a stock do have a place in the room.
            var isStock = station["levels"]!.AsArray().Any(static level => (int)level!["maxCapacity"]! > 1);
            // All is true for an empty list, so stations without recipes are ruled out first. If
            // the cook makes every recipe from nothing, a station whose levels hold 1, 1 and 1
            // loses its templates, while one with 1, 2 and 3 keeps them.
            if (recipes.Count == 0 || !recipes.All(IsCooks) || isStock)
                continue;
            foreach (var level in station["levels"]!.AsArray())
            {
                level!.AsObject().Remove("prefab");
                level["maxCapacity"] = 0;
            }
        }

        // The pattern tests "null or an empty array" as a whole, so the dish must be the cook's in
        // both cases.
        bool IsCooks(JsonNode? recipe) =>
            cooked.Contains((int)recipe!["supplyId"]!) && recipe["ingredients"] is null or JsonArray { Count: 0 };
    }

    /// <summary>Ids of the dishes that the cook prepares.</summary>
    private static HashSet<int> FindCooked(Configuration tables) => tables.RowsOf("supplies")
        .Where(supply => (bool)supply!["isHelperOrder"]!)
        .Select(supply => (int)supply!["id"]!)
        .ToHashSet();

    /// <summary>Levels need goals, except kitchens that count earnings.</summary>
    private static void CheckStars(ConfigurationCheck check, JsonObject level)
    {
        if (level["winConditions"] is JsonArray { Count: 0 or > 3 } && (string?)level["type"] != "cooking")
            check.Report(level, "a level has one to three stars");
    }

    /// <summary>
    /// Reports a row that waits for a level its chapter does not have, such as level 12 where the
    /// levels end at 10. A missing or zero unlockLevelId means that there is nothing to look up.
    /// </summary>
    private static void CheckUnlock(ConfigurationCheck check, JsonObject row)
    {
        if (row["unlockLevelId"] is not { } level || (int)level == 0)
            return;
        var venue = row["unlockVenueId"] ?? ConfigurationCheck.Nearest(row, "venueId");
        var chapters = check.Find("venues", (int)venue)?["chapters"]?.AsArray();
        // A whole chapter may be unlocked later.
        if (ConfigurationCheck.Entry(chapters, (int)row["unlockChapterId"]!) is { } chapter
            && ConfigurationCheck.Entry(chapter["levels"]?.AsArray(), (int)level) is null)
            check.Report(row, $"it waits for chapter {row["unlockChapterId"]}, level {level}, which is not there");
    }

    /// <summary>
    /// Checks that everything a chapter serves can be made there, and some of it from the first level on.
    /// </summary>
    private static void CheckMenu(ConfigurationCheck check, JsonObject chapter)
    {
        if (chapter["supplyIds"] is not JsonArray supplies || chapter["stationIds"] is not JsonArray stations)
            return;
        var kitchen = stations
            .Select(id => check.Find("stations", (int)id!))
            .OfType<JsonObject>()
            .Where(station => station["recipes"]!.AsArray().Count > 0)
            .ToArray();
        var made = kitchen.SelectMany(station => station["recipes"]!.AsArray()).Select(made => (int)made!["supplyId"]!);
        // Supplies with one of these orders need no station, so they are excused below together
        // with the dishes that are made.
        var brought = supplies.Select(id => (int)id!).Where(id =>
            (string?)check.Find("supplies", id)?["server"]?["order"] is "luggage" or "sleep" or "never");
        // ExceptBy compares ids and yields each id once, so a supply listed twice is reported
        // once. Stations count here whatever level they open at; the test below looks at the
        // opening.
        foreach (var supply in supplies.ExceptBy([.. made, .. brought], id => (int)id!))
            check.Report(supply!, "no station of the chapter makes it");

        // For chapter 3 the limit is (3, 1): one station open since (2, 7) or (3, 1) is enough,
        // but one that opens at (3, 2) comes too late.
        var start = ((int)chapter["id"]!, 1);
        if (!kitchen.Any(station => OpeningOf(station).CompareTo(start) <= 0))
            check.Report(chapter, "there is nothing to order in its first level");
    }

    /// <summary>
    /// A station opens with the first entry of its levels, so that list must not be empty and its
    /// earliest level must come first.
    /// </summary>
    private static (int Chapter, int Level) OpeningOf(JsonObject station)
    {
        var level = station["levels"]![0]!;
        return ((int)level["unlockChapterId"]!, (int)level["unlockLevelId"]!);
    }

    /// <summary>Checks guests, written as letters with an optional number of orders.</summary>
    private static void CheckGuests(ConfigurationCheck check, JsonValue card)
    {
        // A lookup returns an empty group for an unknown letter, where a dictionary would throw,
        // so the count below can be 0. Guests without a letter share the null key.
        var guests = FindChapter(check, card)["characterIds"]!.AsArray()
            .ToLookup(id => check.Find("characters", (int)id!)?["server"]?["letter"]?.ToString());
        var letters = string.Concat(card.ToString().TakeWhile(char.IsLetter));
        if (letters == "")
            check.Report(card, "nobody comes");
        foreach (var letter in letters)
        {
            // A letter must point to exactly one guest of the chapter: 0 means that nobody has it,
            // 2 or more that it is ambiguous. For the card "AB2" the letters A and B are tested.
            if (guests[$"{letter}"].Count() != 1)
                check.Report(card, $"{guests[$"{letter}"].Count()} guests here have the letter {letter}");
        }
    }

    /// <summary>Finds the chapter in which the guests eat. A stage of an event refers to it by ids.</summary>
    private static JsonNode FindChapter(ConfigurationCheck check, JsonNode card)
    {
        // Climbs from the card through its enclosing nodes and stops at the first row that
        // decides. A party of a level passes its list, the server object and the level on the way
        // to the chapter with its characterIds.
        for (var node = card.Parent; node is not null; node = node.Parent)
        {
            if (node is not JsonObject row)
                continue;
            if (row.ContainsKey("characterIds"))
                return row;
            if (row["chapter"] is JsonObject path)
                return check.Find("venues", (int)path["venueId"]!)!["chapters"]!.AsArray()
                    .First(chapter => (int)chapter!["id"]! == (int)path["chapterId"]!)!;
        }
        throw new InvalidOperationException("These guests come nowhere.");
    }

    /// <summary>Reports things without a place in the scene, which the game would silently leave out.</summary>
    private static void CheckPlaces(ConfigurationCheck check, JsonNode venue)
    {
        var name = $"Venue_{venue["id"]}";
        // A venue without a scene of this name, Venue_11 for id 11, is left out of all four
        // checks.
        if (check.Content.FindScene(name) is not { } scene)
            return;
        JsonNode[] stations = [.. RowsIn("stations")];
        CheckStationPlaces(check, stations, scene, name);
        CheckDispensers(check, venue, stations, scene);
        CheckTablePlaces(check, RowsIn("layouts"), scene, name);
        foreach (var level in venue["chapters"]!.AsArray().SelectMany(chapter => chapter!["levels"]!.AsArray()))
            CheckSeats(check, level!, scene);

        // The cast to int? turns a missing venueId into null, which equals no id, so such rows
        // drop out instead of throwing.
        IEnumerable<JsonNode> RowsIn(string table) =>
            check.RowsOf(table).OfType<JsonNode>().Where(row => (int?)row["venueId"] == (int)venue["id"]!);
    }

    /// <summary>Reports stations without a place. Each place is for the first station whose template begins with its name.</summary>
    private static void CheckStationPlaces(
        ConfigurationCheck check, JsonNode[] stations, SceneObject[] scene, string name)
    {
        // Each place claims one station, or null if no template fits, which does no harm in Except
        // below. With a place for "oven" and the templates "oven_a" and "oven_b", the first in row
        // order gets it and the second stays unplaced.
        var placed = ConfigurationCheck.AllIn<StationLocationIdentifierView>(scene)
            .Select(place => place.m_Component.stationAcceptedPrefabName)
            .Select(start => Array.Find(stations, station => StringUtils.StartsWith(TemplateOf(station), start)));
        // Some stations are created at run time.
        var called = ConfigurationCheck.AllIn<StationSpawnerComponentView>(scene)
            .SelectMany(spawner => spawner.m_Component.linkedStations)
            .Select(link => link.stationConfigId)
            .ToHashSet();
        // Two kinds of stations need no place: those with an empty template, as
        // RemoveCooksTemplates leaves them, and those that a spawner lists by id.
        foreach (var station in stations.Except(placed).Where(station =>
            TemplateOf(station!) != "" && !called.Contains((int)station!["id"]!)))
            check.Report(station!, $"no place in the scene {name} takes its template {TemplateOf(station!)}");
    }

    /// <summary>
    /// Reports dishes that guests would order in vain: a dispenser hands out only the last one that the chapter serves.
    /// </summary>
    private static void CheckDispensers(
        ConfigurationCheck check, JsonNode venue, JsonNode[] stations, SceneObject[] scene)
    {
        var places = ConfigurationCheck.AllIn<InstantDispenserStationComponentView>(scene)
            .Select(static place => place.SceneObject.GetComponent<StationLocationIdentifierView>())
            .OfType<StationLocationIdentifierView>()
            .Select(static place => place.m_Component.stationAcceptedPrefabName)
            .ToArray();
        var dispensers = stations
            .Where(station => Array.Exists(places, start => StringUtils.StartsWith(TemplateOf(station), start)))
            .ToDictionary(static station => (int)station["id"]!);
        foreach (var chapter in venue["chapters"]!.AsArray())
        {
            // Dishes that replace others on some days are never served beside them.
            var replacing = (chapter!["supplySwaps"] as JsonArray ?? []).Select(static swap => (int)swap!["swapId"]!);
            var served = Ids(chapter, "supplyIds").Except(replacing).ToHashSet();
            foreach (var station in Ids(chapter, "stationIds").Where(dispensers.ContainsKey).Select(id => dispensers[id]))
            {
                // The order of the recipes decides. With recipes for 5, 7 and 9 in a chapter that
                // serves 5 and 7, the dispenser hands out 7, and 5 is reported.
                var dishes = station["recipes"]!.AsArray()
                    .Where(recipe => served.Contains((int)recipe!["supplyId"]!))
                    .ToArray();
                // With one dish or none, SkipLast leaves nothing, so dishes[^1] is not evaluated
                // on an empty array.
                foreach (var dish in dishes.SkipLast(1))
                    check.Report(
                        dish!, $"nobody can fetch it in chapter {chapter["id"]}, where this dispenser only hands out "
                        + $"supply {dishes[^1]!["supplyId"]}");
            }
        }

        static IEnumerable<int> Ids(JsonNode chapter, string list) =>
            chapter[list]!.AsArray().Select(static id => (int)id!);
    }

    private static void CheckTablePlaces(
        ConfigurationCheck check, IEnumerable<JsonNode> layouts, SceneObject[] scene, string name)
    {
        // Tables are matched by the full name of the scene object, not by the beginning of a
        // template as stations are.
        var places = ConfigurationCheck.AllIn<StationLocationIdentifierView>(scene)
            .Select(place => place.SceneObject.Name);
        var tables = layouts.SelectMany(layout => layout["layoutElements"]!.AsArray());
        foreach (var table in tables.Where(table => !places.Contains(table!["name"]!.ToString())))
            check.Report(table!, $"the scene {name} has no place {table!["name"]}");
    }

    /// <summary>Checks that each party has an open table with enough chairs.</summary>
    private static void CheckSeats(ConfigurationCheck check, JsonNode level, SceneObject[] scene)
    {
        var open = check.Find("layouts", (int)level["venueLayoutId"]!)!["layoutElements"]!.AsArray()
            .Where(static table => (bool)table!["enabled"]!)
            .Select(static table => table!["name"]!.ToString())
            .ToHashSet();
        // Turns each open table into the chair counts of its slot lists, inactive ones included:
        // [2, 4] is one table with two lists.
        var tables = ConfigurationCheck.AllIn<CustomerStationComponentView>(scene)
            .Where(table => open.Contains(table.SceneObject.Name))
            .Select(static table => table.SceneObject
                .FindAllBelow<CustomerStationSlotListComponentView>(withInactive: true)
                .ConvertAll(static list => list.SceneObject.Children.Count))
            .ToArray();
        foreach (var card in level["server"]!["parties"]!.AsArray())
        {
            var letters = card!.ToString().TakeWhile(char.IsLetter).ToArray();
            var chairs = Math.Max(letters.Length, letters.Max(letter => ChairsOf(check, letter)));
            // One list must have exactly as many chairs as there are letters, and the largest must
            // satisfy the guest who takes the most. For "AB", where B takes 3 slots, chairs is 3:
            // [2, 4] fits, but [2] and [4] do not.
            if (!Array.Exists(tables, table => table.Contains(letters.Length) && table.Max() >= chairs))
                check.Report(card, "no open table is large enough");
        }
    }

    /// <summary>
    /// The first occupyMultipleSlots ability among the characters with this letter decides; without
    /// one the guest takes 1 chair.
    /// </summary>
    private static int ChairsOf(ConfigurationCheck check, char letter) => check.RowsOf("characters")
        .Where(guest => guest!["server"]?["letter"]?.ToString() == $"{letter}")
        .SelectMany(static guest => guest!["abilities"]?.AsArray() ?? [])
        .Where(static ability => ability!["type"]!.ToString() == "occupyMultipleSlots")
        .Select(static ability => (int)ability!["varsJson"]!["slots"]!)
        .FirstOrDefault(1);

    /// <summary>
    /// Looks at the first level alone, and returns an empty string if the level, its prefab or the
    /// name is missing.
    /// </summary>
    private static string TemplateOf(JsonNode station) =>
        station["levels"]!.AsArray().FirstOrDefault()?["prefab"]?["name"]?.ToString() ?? "";
}
