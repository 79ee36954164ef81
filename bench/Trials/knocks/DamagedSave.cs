using Marrowick.Desktop;

namespace Marrowick.Trials;

/// <summary>
/// The game is closed, and the database or one of the game's own files is damaged. With a database that is set aside
/// the player is back at the start of the day, and at no earlier one.
/// </summary>
internal sealed class DamagedSave(int seed) : Knock(seed)
{
    protected override bool MayLogErrors => true;

    protected override void Strike()
    {
        PlayInto(static () => { });
        Close();
        var server = Path.Combine(Folders.Persistent, "server");
        var own = Directory.GetFiles(Folders.Persistent).Order(StringComparer.Ordinal).ToArray();
        var file = Chance.Next(3) > 0 ? Path.Combine(server, "players.db") : own[Chance.Next(own.Length)];
        Tell(Damage.Do(file, Chance));
        var damaged = File.ReadAllBytes(file);
        // The report itself may be what is lost, and the call that he has closed the window on may have arrived.
        Owed = Deal.Step.Confirmed;
        Ledger.Note(new Deal("unheard", Deal.Step.Begun, default, Ledger.EnergyOfShift));

        Launch();
        Player.PlayUntil(() => Player.IsInTown);
        if (Directory.GetFiles(server, "players.db.unreadable-*") is not [var aside, ..])
            return;
        Tell("set aside");
        if (!File.ReadAllBytes(aside).SequenceEqual(damaged))
            throw new StuckException("What lies aside is not the damaged file.");
        Ledger.ForgetDeals();
    }
}
