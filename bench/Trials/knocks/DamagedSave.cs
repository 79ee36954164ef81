using Marrowick.Driver;

namespace Marrowick.Trials;

/// <summary>
/// The game is closed, and the database or one of the game's own files is damaged. With a database that is set aside
/// the player is back at the start of the day; at the one before only if the day's copy is damaged too.
/// </summary>
internal sealed class DamagedSave(int seed) : Knock(seed)
{
    protected override bool MayLogErrors => true;

    private string Server => Path.Combine(Folders.Persistent, "server");

    protected override void Strike()
    {
        PlayInto(static () => { });
        Close();
        var own = FilesIn(Folders.Persistent);
        var file = Chance.Next(3) > 0 ? Path.Combine(Server, "players.db") : own[Chance.Next(own.Length)];
        Tell(Damage.Do(file, Chance));
        var damaged = File.ReadAllBytes(file);
        var hitsCopy = Chance.Next(2) == 0;
        if (hitsCopy)
            Tell(Damage.Do(FilesIn(Path.Combine(Server, "copies"))[^1], Chance));
        // The report itself may be what is lost.
        Owed = Deal.Step.Confirmed;

        Launch();
        Player.PlayUntil(() => Player.IsInTown);
        if (Directory.GetFiles(Server, "players.db.unreadable-*") is not [var aside, ..])
            return;
        if (!File.ReadAllBytes(aside).SequenceEqual(damaged))
            throw new StuckException("What lies aside is not the damaged file.");
        var isDayBefore = hitsCopy && Holdings.OfPlayer.Stars < Mornings[^1].Stars;
        Tell(isDayBefore ? "set aside for the copy of the day before" : "set aside");
        Ledger.Open(Mornings[isDayBefore ? ^2 : ^1]);
    }

    private static string[] FilesIn(string folder) => [.. Directory.GetFiles(folder).Order(StringComparer.Ordinal)];
}
