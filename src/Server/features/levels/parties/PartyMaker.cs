using System.Globalization;

namespace Marrowick.Server;

/// <summary>
/// Creates the parties of a shift with their arrival times and orders. The same play id gives the same parties.
/// </summary>
internal sealed class PartyMaker
{
    private const int MillisecondsToBuy = 40_000;

    /// <summary>Average time between parties. The tables are full most of the time, so it exceeds the delays.</summary>
    private const int MillisecondsPerParty = 6000;

    /// <summary>Number of parties at the start without special guests or gifts.</summary>
    private const int PlainParties = 3;

    /// <summary>
    /// Number of parties after which a special guest may come again. The last visit is over by then, and nobody is seen
    /// twice at once.
    /// </summary>
    private const int PartiesBetweenVisits = 12;

    private readonly PartyRules m_Rules;
    private readonly LevelRules m_Level;
    private readonly DeckRules m_Deck;
    private readonly bool m_HasLoot;
    private readonly Random m_Chance;
    private readonly ILookup<char, GuestRules> m_GuestsByLetter;
    private readonly ShuffleBag<PartyCard> m_Cards;
    private readonly OrderMaker m_Orders;

    /// <summary>Ids of the last parties of special guests.</summary>
    private readonly Dictionary<char, int> m_Visits = [];

    private string m_LastLetters = "";

    /// <param name="chapter">Chapter with the player's stations and the current supplies.</param>
    /// <param name="levelOfSupply">Returns the level of the player's upgrade by supply id.</param>
    /// <param name="know">Applies the player's loyalty cards and similar changes to a guest.</param>
    /// <param name="hasLoot">Whether one party leaves items besides coins.</param>
    /// <param name="deck">Guests and pace; null for those of the level.</param>
    /// <param name="newestSupplyId">Id of the last learned recipe; 0 for what the newest station makes.</param>
    public PartyMaker(
        Rules rules, LevelPath path, ChapterRules chapter, Func<int, int> levelOfSupply, Func<GuestRules, GuestRules> know,
        bool hasLoot, string playId, DeckRules? deck = null, int newestSupplyId = 0)
    {
        var table = rules.Get<PartyTable>();
        m_Rules = table.Parties;
        m_Level = rules.Get<LevelTable>().FindLevel(path)!;
        m_Deck = deck ?? m_Level.Deck;
        m_HasLoot = hasLoot;
        m_Chance = new Random(int.Parse(playId.AsSpan(0, 8), NumberStyles.HexNumber, CultureInfo.InvariantCulture));
        m_GuestsByLetter = table.Characters
            .Where(chapter.IsVisitedBy)
            .Select(know)
            .ToLookup(guest => guest.CardOf.Letter);
        m_Cards = new ShuffleBag<PartyCard>(m_Deck.Parties.Select(PartyCard.Parse), m_Chance);
        m_Orders = new OrderMaker(
            table, new Menu(table, chapter, path), levelOfSupply, m_Chance, isAllAtOnce: Kitchens.Has(rules, path),
            newestSupplyId);
    }

    public Party[] Make()
    {
        var (first, last) = (m_Deck.Delays[0], m_Deck.Delays[1]);
        var (expected, count) = (m_Level.EndConditionTarget, m_Level.EndConditionTarget);
        if (m_Level.IsTimed)
        {
            // The pace reaches its maximum at the end of the planned time. More parties follow, for purchased time and
            // fast players.
            var milliseconds = m_Level.EndConditionTarget * 1000;
            expected = milliseconds / MillisecondsPerParty;
            count = (milliseconds + MillisecondsToBuy) / last + 1;
        }

        var parties = new Party[count];
        for (var i = 0; i < count; i++)
        {
            var pace = first + (last - first) * Math.Min(i / Math.Max(expected - 1.0, 1), 1);
            parties[i] = MakeParty(i + 1, DelayAfter(i + 1, (int)pace));
        }
        if (m_HasLoot)
        {
            var earliest = Math.Max(expected / 3, PlainParties);
            var generous = m_Chance.Next(earliest, Math.Max(expected * 2 / 3, earliest + 1));
            parties[generous] = parties[generous] with { Loot = m_Rules.Loot };
        }
        return parties;
    }

    /// <summary>Parties of a wave arrive close together; the saved time separates the waves.</summary>
    private int DelayAfter(int number, int pace)
    {
        var (size, delay) = (m_Level.PartyWaveSize, m_Level.PartyWaveDelayInMilliseconds);
        return number % size != 0 ? delay : size * pace - (size - 1) * delay;
    }

    private Party MakeParty(int id, int delay)
    {
        var card = m_Cards.Draw(card => MayCome(card, id));
        m_LastLetters = card.Letters;
        foreach (var letter in card.Letters.Where(IsSpecial))
            m_Visits[letter] = id;
        var guests = card.Letters.Select(PickGuest).ToArray();
        return new Party(
            id,
            guests.Min(guest => guest.InitialMood),
            guests.Min(guest => guest.HappinessDecayInMilliseconds),
            delay,
            Array.ConvertAll(guests, guest => new Guest(guest.Id, guest.TipPercent, guest.MaxHeartsDropped)),
            m_Orders.Make(card, guests),
            Loot: []);
    }

    /// <summary>Returns whether the party can follow the last one, so that no guest meets a double.</summary>
    private bool MayCome(PartyCard card, int id) =>
        card.Letters != m_LastLetters && card.Letters.Where(IsSpecial).All(letter =>
            id > PlainParties && !m_LastLetters.Any(IsSpecial)
            && (!m_Visits.TryGetValue(letter, out var last) || id - last >= PartiesBetweenVisits));

    private bool IsSpecial(char letter) => m_GuestsByLetter[letter].Any(static guest => guest.IsSpecial);

    private GuestRules PickGuest(char letter)
    {
        var guests = m_GuestsByLetter[letter].ToArray();
        return guests[m_Chance.Next(guests.Length)];
    }
}
