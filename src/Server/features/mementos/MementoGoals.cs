/*
 * Measures how far the player has come towards a memento. Add receives a finished shift and adds
 * its deeds to Tallies under text keys; Count reads those tallies or other state, depending on the
 * type of the memento. Both sides have to build the same key, such as "served guest 12", or the
 * deeds are not found. A type without a case counts as 0.
 */
namespace Marrowick.Server;

/// <summary>
/// Progress towards mementos. It is read from the player's state where possible; actions are counted in
/// <see cref="Tallies"/>.
/// </summary>
internal static class MementoGoals
{
    /// <summary>
    /// Keys shared by Add and Count. After a change of the text, earlier counts stay under the old
    /// key.
    /// </summary>
    private const string Matched = "matched colours", Quick = "quick services", Brisko = "brisko modes";

    /// <summary>Counts won and lost shifts.</summary>
    [Listener]
    public static void Add(Turn turn, LevelFinished shift)
    {
        var deeds = shift.Result.Deeds;
        Tallies.Add(turn, Matched, deeds.ColorMatches);
        Tallies.Add(turn, Quick, deeds.QuickServices);
        Tallies.Add(turn, Brisko, deeds.BriskoModes);
        AddEach("served guest", deeds.GuestsServed);
        AddEach("served supply", deeds.SuppliesServed);
        AddEach("used boost", deeds.BoostsUsed);

        // Keeps one tally per id: an entry with id 12 and count 3 adds 3 to "served guest 12".
        void AddEach(string deed, IReadOnlyDictionary<int, int> counts)
        {
            foreach (var (id, count) in counts)
                Tallies.Add(turn, $"{deed} {id}", count);
        }
    }

    public static long Count(Turn turn, MementoTable.Memento memento)
    {
        // The type decides what this id refers to, such as a venue, a guest or a quest; several
        // types ignore it.
        var about = memento.RefId;
        return memento.Type switch
        {
            "serveCharacter" => CountDeeds("served guest"),
            "serveSupply" => CountDeeds("served supply"),
            "useBoost" => CountDeeds("used boost"),
            "colorMatchCustomer" => Tallies.Count(turn, Matched),
            "earnFastServiceBonus" => Tallies.Count(turn, Quick),
            "triggerBriskoMode" => Tallies.Count(turn, Brisko),
            "purchaseDailyDeal" => Tallies.Count(turn, "bought dailyDeals"),
            "earnStarsInVenueX" => turn.State<LevelState>().Progress
                .Where(level => level.Level.VenueId == about && turn.Rules.Get<LevelTable>().IsInStory(level.Level))
                .Sum(level => level.Stars.Length),
            "completeDailyGoals" => turn.State<GoalState>().SetsFinished,
            "beatAllVipLevelsNTimes" => Tallies.Count(turn, VipMode.CompletedDeed),
            "beatAllVipLevelsNDaysInARow" => turn.State<VipState>().CompletedInARow,
            "placeInEventTemplate1" => Tallies.Count(turn, EventRun.PodiumDeed(1)),
            "placeInEventTemplate2" => Tallies.Count(turn, EventRun.PodiumDeed(3)),
            "ownAvatarItemsFromEpisode" => SecretMenu.CountClothes(turn),
            "completeQuest" => Quests.IsComplete(turn, about) ? 1 : 0,
            "ownItemsFromMapItemSet" => LookSets.CountOwned(turn, about),
            "earnCharacterLevels" => turn.State<CharacterState>().Records.Values.Sum(guest => guest.Level - 1),
            "levelCharacter" => Characters.RecordOf(turn, about).Level,
            "ownNumberOfCharacterSkins" => turn.State<CharacterState>().Records.Values.Sum(guest => guest.Skins.Count),
            "ownSpecificCharacterSkin" => CharacterSkins.Owns(turn, about) ? 1 : 0,
            "ownNumberOfAvatarItems" => turn.State<WardrobeState>().Pieces.Count,
            "completeAvatarSet" => Wardrobe.CountOwned(turn, about),
            _ => 0,
        };

        // A positive id reads a single tally. Otherwise the tallies of all ids are summed: 3 for
        // "served guest 12" and 4 for "served guest 15" give 7. The space at the end of the prefix
        // keeps out deeds whose names merely begin alike.
        long CountDeeds(string deed) => about > 0
            ? Tallies.Count(turn, $"{deed} {about}")
            : turn.State<TallyState>().Counts
                .Where(count => count.Key.StartsWith($"{deed} ", StringComparison.Ordinal))
                .Sum(count => count.Value);
    }
}
