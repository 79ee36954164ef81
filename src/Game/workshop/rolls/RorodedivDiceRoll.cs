/*
 * Turns the parties of a generated level into tables of sums and averages, keyed by supply
 * component, station or party id. Roll first counts everything, then divides by the number of
 * customers or parties; GetAverageRoll later merges the results of several rolls of one level.
 * Stations are looked up in RorodedivUtils.SupplyToStation, so the mappings of the venue must be
 * built before Roll is called.
 */
using System.Runtime.InteropServices;

namespace Marrowick.Game;

/// <summary>Counts the orders in a generated level, and averages several variants.</summary>
public static class RorodedivDiceRoll
{
    public static LevelRollResult Roll(LevelStartResponse startResponse)
    {
        var result = new LevelRollResult();
        var components = new List<int>();
        var (parties, customers) = (startResponse.GetPartiesFromResponse(), 0);
        foreach (var party in parties.Select(static instance => instance.PartyData))
        {
            // Adds the number of orders rather than 1, so a party id that appears twice with 2 and
            // 4 orders reaches a sum of 6.
            Count(result.orderChainAverages, party.id, party.orders.Length);
            foreach (var supplyId in party.orders.SelectMany(static order => order.supplies))
            {
                RorodedivUtils.FillSupplyCompositionList(
                    StaticConfigController.Instance.GetSupplyById(supplyId), components);
                foreach (var component in components)
                {
                    Count(result.requestedSupplyForEachCharacterAverages, component);
                    Count(result.requestedSupplyForEachPartyAverages, component);
                    // A component without a known station still counts as requested, but is
                    // missing from the station table.
                    if (RorodedivUtils.SupplyToStation.TryGetValue(component, out var station))
                        Count(result.requestedStationAverages, station);
                }
            }
            Count(result.partyAppearanceAverages, party.id);
            customers += party.members.Length;
        }

        // The same sums get different divisors. With 2 parties of 2 and 3 members, a component
        // requested 10 times averages 2 per customer and 5 per party.
        CalculateAverageForResult(customers, result.requestedSupplyForEachCharacterAverages);
        CalculateAverageForResult(parties.Length, result.requestedStationAverages);
        CalculateAverageForResult(parties.Length, result.requestedSupplyForEachPartyAverages);
        CalculateAverageForResult(parties.Length, result.partyAppearanceAverages);
        CalculateAverageForResult(parties.Length, result.orderChainAverages);
        // Orders are related to the appearances of their own party id instead of all parties: a
        // sum of 6 over 2 appearances gives 3. The entry is a copied struct and must be written
        // back.
        foreach (var (id, appearance) in result.partyAppearanceAverages)
        {
            if (!result.orderChainAverages.TryGetValue(id, out var chain))
                continue;
            (chain.count, chain.average) = (appearance.sum, chain.sum / appearance.sum);
            result.orderChainAverages[id] = chain;
        }
        return result;
    }

    /// <summary>Values missing in a variant count as 0.</summary>
    public static LevelRollResult GetAverageRoll(IReadOnlyList<LevelRollResult> rolls)
    {
        var result = new LevelRollResult();
        Average(static roll => roll.requestedSupplyForEachCharacterAverages);
        Average(static roll => roll.requestedStationAverages);
        Average(static roll => roll.requestedSupplyForEachPartyAverages);
        Average(static roll => roll.partyAppearanceAverages);
        Average(static roll => roll.orderChainAverages);
        return result;

        void Average(Func<LevelRollResult, Dictionary<int, AverageResult>> table)
        {
            // This is the table inside result, not a copy, so filling it fills the returned
            // object.
            var into = table(result);
            foreach (var from in rolls.Select(table))
            {
                foreach (var key in from.Keys)
                    AccumulateAverageForResult(key, from, into);
            }
            // Divides by the number of rolls, not by those that contain the key: averages of 2 and
            // nothing give 1. Without rolls the tables stay empty.
            NormalizeAverageForResult(into, rolls.Count);
        }
    }

    public static void CalculateAverageForResult(int count, Dictionary<int, AverageResult> table)
    {
        // Overwriting the value of an existing key is allowed during enumeration; adding a key
        // here would throw.
        foreach (var (key, value) in table)
            table[key] = value with { count = count, average = (float)value.sum / count };
    }

    /// <summary>
    /// Creates a zeroed entry for a new key. Only the average is added up, so sum stays 0 in merged
    /// results.
    /// </summary>
    public static void AccumulateAverageForResult(
        int key, Dictionary<int, AverageResult> from, Dictionary<int, AverageResult> into) =>
        CollectionsMarshal.GetValueRefOrAddDefault(into, key, out _).average += from[key].average;

    public static void NormalizeAverageForResult(Dictionary<int, AverageResult> table, int rollCount)
    {
        foreach (var (key, value) in table)
            table[key] = value with { count = rollCount, average = value.average / rollCount };
    }

    /// <summary>
    /// The returned reference points into the table and is used at once, before another insertion
    /// could move the entries.
    /// </summary>
    private static void Count(Dictionary<int, AverageResult> table, int key, int number = 1) =>
        CollectionsMarshal.GetValueRefOrAddDefault(table, key, out _).sum += number;
}
