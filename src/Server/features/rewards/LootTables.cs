namespace Marrowick.Server;

/// <summary>Tables from which one entry is drawn at a time. Entries that the player cannot use are skipped.</summary>
internal static class LootTables
{
    public const string Type = "lootTable";

    /// <summary>Draws one at a time, since each result can change the next table.</summary>
    [Grants(Type)]
    public static IEnumerable<ItemQuantity> Draw(Turn turn, ItemQuantity tables)
    {
        var entries = FindEntries(turn, tables.RefId);
        if (entries.Length == 0)
            return [];
        var waits = turn.State<LootState>().Waits;
        var promised = Array.ConvertAll(entries, entry => (Entry: entry, Wait: FindWait(waits, tables.RefId, entry)));
        var due = Array.Find(promised, pair => pair.Wait is { } wait && wait.Draws + 1 >= pair.Entry.MaxRollsGuarantee);
        var drawn = due.Entry ?? Chance.Pick(turn, entries, entry => entry.PercentChance);
        foreach (var (entry, wait) in promised)
        {
            if (wait is not null)
                wait.Draws = entry == drawn ? 0 : wait.Draws + 1;
        }
        return [drawn.Item, tables with { Quantity = tables.Quantity - 1 }];
    }

    [Offers(Type)]
    public static bool IsOffered(Turn turn, ItemQuantity table) => FindEntries(turn, table.RefId).Length > 0;

    /// <summary>Entries that can be drawn now, with their current probabilities.</summary>
    public static RewardLine[] FindEntries(Turn turn, int id)
    {
        var table = turn.Rules.Get<RewardTable>().FindLootTable(id);
        var entries = table.Contents.Where(entry => turn.CanOffer(entry.Item)).ToArray();
        if (entries.Length == 0 && table.StandIn is { } standIn)
            return [standIn];
        var sum = entries.Sum(entry => entry.PercentChance);
        return Array.ConvertAll(entries, entry => entry with { PercentChance = entry.PercentChance / sum });
    }

    /// <summary>Adds the table's contents to a reward's line that is a draw.</summary>
    public static RewardLine Describe(Turn turn, RewardLine line)
    {
        var table = turn.Rules.Get<RewardTable>().FindLootTable(line.RefId);
        var nested = new RewardAnswer(table.Id, FindEntries(turn, table.Id), true) { Looks = table.Looks };
        return line with { Quality = table.Quality ?? line.Quality, NestedReward = nested };
    }

    /// <summary>
    /// Replaces draws with a single possible result by that result, and adds up equal items. A chest whose draws are all
    /// like that is returned unchanged, since it would no longer be one.
    /// </summary>
    public static RewardLine[] Simplify(RewardLine[] lines)
    {
        if (!lines.Any(IsCertain) || !lines.Any(static line => line.Type == Type && !IsCertain(line)))
            return lines;
        return AddToDraw(
        [
            .. from line in lines
            let given = IsCertain(line) ? Open(line) : line
            group given by (given.Type, given.RefId, given.Data, given.PercentChance) into equal
            select equal.First() with { Quantity = equal.Sum(static line => line.Quantity) },
        ]);

        static bool IsCertain(RewardLine line) => line.NestedReward is { IsLootTable: true, Contents: [_] };

        static RewardLine Open(RewardLine line)
        {
            var result = line.NestedReward!.Contents[0];
            return result with { Quantity = result.Quantity * line.Quantity, PercentChance = line.PercentChance };
        }
    }

    /// <summary>
    /// If a draw can only bring more of what is certain anyway, its entries include that: the player receives one sum.
    /// </summary>
    private static RewardLine[] AddToDraw(RewardLine[] lines)
    {
        foreach (var certain in lines)
        {
            var index = Array.FindIndex(lines, line => line is { Quantity: 1, NestedReward: { IsLootTable: true } table }
                && Array.TrueForAll(table.Contents, entry => (entry.Type, entry.RefId) == (certain.Type, certain.RefId)));
            if (index < 0 || lines[index].NestedReward is not { Contents: [_, ..] } draw)
                continue;
            lines[index] = lines[index] with
            {
                NestedReward = draw with
                {
                    Contents = Array.ConvertAll(
                        draw.Contents, entry => entry with { Quantity = entry.Quantity + certain.Quantity }),
                },
            };
            return Array.FindAll(lines, line => line != certain);
        }
        return lines;
    }

    /// <summary>Null for an entry without a guarantee.</summary>
    private static LootState.Wait? FindWait(List<LootState.Wait> waits, int table, RewardLine entry)
    {
        if (entry.MaxRollsGuarantee == 0)
            return null;
        var known = waits.Find(wait => (wait.TableId, wait.Type, wait.RefId) == (table, entry.Type, entry.RefId));
        if (known is not null)
            return known;
        waits.Add(new LootState.Wait { TableId = table, Type = entry.Type, RefId = entry.RefId });
        return waits[^1];
    }
}
