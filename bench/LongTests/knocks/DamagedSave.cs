using Marrowick.Driver;

namespace Marrowick.LongTests;

/// <summary>
/// Closes the game and damages the database or one of the game's files. The database must be restored from its copy
/// without loss; if the last copy is damaged too, from the one before.
/// </summary>
internal sealed class DamagedSave(int seed) : Knock(seed)
{
    protected override bool MayLogErrors => true;

    private string Server => Path.Combine(Folders.Persistent, "server");

    protected override void Strike()
    {
        var copyOfMorning = FindLastCopy();
        PlayInto(static () => { });
        Close();
        var own = FilesIn(Folders.Persistent);
        var file = Chance.Next(3) > 0 ? Path.Combine(Server, "players.db") : own[Chance.Next(own.Length)];
        Tell(Damage.Do(file, Chance));
        var damaged = File.ReadAllBytes(file);
        // Without changes today there is no newer copy, and the one before would be from yesterday.
        var hitsCopy = Chance.Next(2) == 0 && FindLastCopy() != copyOfMorning;
        if (hitsCopy)
            Tell(Damage.Do(FindLastCopy()!, Chance));
        // The report itself may be lost.
        Owed = Deal.Step.Confirmed;

        Launch();
        Player.PlayUntil(() => Player.IsInTown);
        if (Directory.GetFiles(Server, "players.db.unreadable-*") is not [var aside, ..])
            return;
        if (!File.ReadAllBytes(aside).SequenceEqual(damaged))
            throw new StuckException("What lies aside is not the damaged file.");
        Tell("set aside");
        if (!hitsCopy)
            return;
        if (Holdings.OfPlayer.Stars < Morning.Stars)
            throw new StuckException("He is back before the start of the day.");
        Ledger.Open(Holdings.OfPlayer);
    }

    private string? FindLastCopy() =>
        Path.Combine(Server, "copies") is var copies && Directory.Exists(copies) ? FilesIn(copies).LastOrDefault() : null;

    private static string[] FilesIn(string folder) => [.. Directory.GetFiles(folder).Order(StringComparer.Ordinal)];
}
