/*
 * Turns the rule tables and one shift's start data into ceilings that ReportCheck holds a game's
 * report against. The constructor does the table lookups once and keeps the best payouts and
 * multipliers in read-only fields, so it must fill the id lists before it filters stations, and
 * the stations before the factors. CoinsOf, HeartsOf and SuppliesOf then combine these fields with
 * one party's members and orders. ReportCheck sums their results over the parties that came and
 * adds the largest one for each repeated party.
 */
namespace Marrowick.Server;

/// <summary>
/// Upper limits for what a party can bring: at the best table of the chapter, at full happiness, with the player's
/// upgrades at the start of the shift.
/// </summary>
internal sealed class PartyLimits
{
    /// <summary>Tolerance for rounding and minimum bonuses in one party's loot.</summary>
    private const int Rounding = 6;

    /// <summary>Value of a rare gift in common ones.</summary>
    private const int RareGift = 3;

    /// <summary>Maximum number of dishes for a hungry guest.</summary>
    private const int Helpings = 8;

    private readonly int m_VenueId;
    private readonly GuestRules[] m_Guests;
    private readonly StationLevel[] m_Stations;
    private readonly int m_Seat;

    /// <summary>Additional supply that a guest may order because of the seat.</summary>
    private readonly int m_Insertion;

    /// <summary>
    /// Highest value among the ordered supplies of the whole shift, not just one party's; 0 without
    /// orders.
    /// </summary>
    private readonly int m_DearestDish;
    private readonly int m_GiftCoins;
    private readonly int m_GiftHearts;
    private readonly double m_CoinFactor;
    private readonly double m_HeartFactor;

    /// <summary>
    /// Expects at least one matching station and one supply level, because Max throws on an empty
    /// sequence of numbers.
    /// </summary>
    public PartyLimits(Rules rules, LevelPlay play)
    {
        var table = rules.Get<PartyTable>();
        var chapter = rules.Get<LevelTable>().FindChapter(play.Level);
        m_VenueId = play.Level.VenueId;
        m_Guests = table.Characters;
        // Without a known chapter, everything counts.
        SupplyIds = chapter is not null ? WithSwaps(chapter.SupplyIds, chapter.SupplySwaps) : Array.ConvertAll(table.Supplies, supply => supply.Id);
        StationIds = chapter is not null ? WithSwaps(chapter.StationIds, chapter.StationSwaps) : Array.ConvertAll(table.Stations, station => station.Id);
        var stations = table.Stations.Where(station => StationIds.Contains(station.Id)).ToArray();
        m_Stations = Array.ConvertAll(stations, LevelOf);
        // Without a seat among the stations this is 0, through DefaultIfEmpty.
        m_Seat = stations
            .Where(station => station.UseOf.Seat).Select(station => LevelOf(station).Payout).DefaultIfEmpty().Max();
        m_Insertion = stations.Max(station => BestOf(station.UseOf.Inserts));
        m_DearestDish = play.Parties
            .SelectMany(party => party.Orders)
            .SelectMany(order => order.SupplyValues)
            .Select(supply => supply.Value)
            .DefaultIfEmpty().Max();
        var gifts = table.Supplies
            .Where(supply => SupplyIds.Contains(supply.Id))
            .SelectMany(supply => supply.Levels)
            .ToArray();
        // Coins and hearts are maximised separately, so the two may come from different gifts. A
        // best gift of 5 coins allows 15.
        m_GiftCoins = RareGift * gifts.Max(gift => gift.InstantCoins);
        m_GiftHearts = RareGift * gifts.Max(gift => gift.InstantHearts);

        var bonus = 1 + rules.Get<LootBonusTable>().Constants.Find(play.Boosts.Length);
        var goal = rules.Get<LevelTable>().FindLevel(play.Level)?.Goal;
        // In brisko mode, kitchen guests pay more.
        var brisko = Kitchens.Has(rules, play.Level)
            ? rules.Get<LootBonusTable>().Constants.CookingFrenzyBoostSupplyPayoutMultiplier
            : 1;
        // The bonus raises only the currency that is the level's goal. The best single station
        // multiplier is taken; multipliers of several stations are not combined.
        m_CoinFactor = m_Stations.Max(station => station.CoinMultiplier) * (goal == "Coins" ? bonus : 1) * brisko;
        m_HeartFactor = m_Stations.Max(station => station.HeartMultiplier) * (goal == "Hearts" ? bonus : 1);

        // Ids that can be swapped out stay in the list: 1 and 2 with a swap to 5 give 1, 2, 5.
        // Union also drops duplicates.
        static int[] WithSwaps(int[] ids, IdSwap[]? swaps) => [.. ids.Union((swaps ?? []).Select(swap => swap.SwapId))];

        int BestOf(int supplyId) => table.Supplies
            .Where(supply => supply.Id == supplyId)
            .SelectMany(supply => supply.Levels)
            .Select(level => level.Payout)
            .DefaultIfEmpty().Max();

        StationLevel LevelOf(StationRules station)
        {
            // A station without a saved level, or with one below 1, counts as level 1.
            var level = Math.Max(play.StationLevels.GetValueOrDefault(station.Id, 1), 1);
            // Relies on rows in ascending order: with rows 1, 2 and 3, a saved level of 5 gives
            // row 3.
            return station.Levels.Last(row => row.Level <= level);
        }
    }

    public int[] SupplyIds { get; }

    public int[] StationIds { get; }

    public int CoinsOf(Party party)
    {
        // Tips of 10 and 20 percent give 0.15. Average throws for a party without members.
        var tip = party.Members.Average(guest => guest.TipPercent) / 100;
        var activities = party.Orders.Length * m_Stations.Max(station => station.InstantCoins);
        // The tip applies to the bill alone. A bill of 100 with tip 0.15, activities 4, gift 6 and
        // factor 1.5 gives 187.5, cut to 187, plus 6 is 193.
        return (int)((BillOf(party) * (1 + tip) + activities + m_GiftCoins) * m_CoinFactor) + Rounding;
    }

    public int HeartsOf(Party party)
    {
        var activities = party.Orders.Length * m_Stations.Max(station => station.InstantHearts);
        var hearts = party.Members.Sum(guest => guest.MaxHeartsDropped) + activities + m_GiftHearts;
        return (int)(hearts * m_HeartFactor) + Rounding;
    }

    /// <summary>Number of supplies that the party can receive.</summary>
    public int SuppliesOf(Party party) =>
        party.Orders.Sum(order => order.SupplyValues.Length)
        + (m_Insertion > 0 ? party.Members.Length : 0)
        + (AbilitiesOf(party).Any(ability => ability.Type == AbilityRules.CoinMeter) ? Helpings : 0);

    private double BillOf(Party party)
    {
        double bill = m_Seat + party.Members.Length * m_Insertion + party.Orders.SelectMany(order => order.SupplyValues).Sum(supply => supply.Value);
        foreach (var ability in AbilitiesOf(party))
        {
            // Dividing by 100.0 keeps fractions: capacity 10, dearest dish 20 and 50 percent add
            // 100.
            bill += ability.Type switch
            {
                AbilityRules.CoinMeter => ability.NumberIn(m_VenueId, "coins_max") + m_DearestDish,
                AbilityRules.DrainOne or AbilityRules.DrainAll =>
                    m_Stations.Sum(station => station.MaxCapacity) * m_DearestDish
                        * ability.NumberIn(m_VenueId, "payoutPercent") / 100.0,
                _ => 0,
            };
        }
        return bill;
    }

    /// <summary>
    /// Two members with the same character yield its abilities twice, so BillOf adds them twice.
    /// Unknown characters yield none.
    /// </summary>
    private IEnumerable<AbilityRules> AbilitiesOf(Party party) => party.Members
        .SelectMany(member => m_Guests.Where(guest => guest.Id == member.CharacterId))
        .SelectMany(guest => guest.Abilities);
}
