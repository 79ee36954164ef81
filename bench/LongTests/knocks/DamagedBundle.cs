namespace Marrowick.LongTests;

/// <summary>
/// Damages a shipped file under the running game, and restarts it. The player must be able to continue or see an error
/// message, and then reinstalls the game.
/// </summary>
internal sealed class DamagedBundle(int seed) : Knock(seed)
{
    /// <summary>Number of error messages after which the player reinstalls the game.</summary>
    private const int MostMessages = 6;

    private string m_Original = "";

    protected override bool MayLogErrors => true;

    protected override void Prepare()
    {
        m_Original = Folders.Shipped;
        Options = Options with { Folders = Folders with { Shipped = Path.Combine(Root, "shipped") } };
        Install();
    }

    protected override void Strike()
    {
        var bundles = Directory.GetFiles(Folders.Shipped).Order(StringComparer.Ordinal).ToArray();
        // Bundles in turn, to cover as many as possible; more often the one with the game's own error messages.
        var file = Seed % 5 == 0 ? Path.Combine(Folders.Shipped, "builtin") : bundles[Seed % bundles.Length];
        if (RunsThrough(() => PlayInto(() => Tell(Damage.Do(file, Chance)))))
            RunsThrough(PlayOn);
        if (RunsThrough(() => Launch()))
            RunsThrough(PlayOn);
        Install();
        Launch();
    }

    private void PlayOn()
    {
        var shifts = Ledger.Shifts;
        Player.PlayUntil(() => Player.TroublesAnswered.Count >= MostMessages || Ledger.Shifts > shifts && Player.IsInTown);
        Tell(Ledger.Shifts > shifts ? "plays on" : "is told");
    }

    private void Install()
    {
        Close();
        foreach (var file in Directory.GetFiles(m_Original, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(Folders.Shipped, Path.GetRelativePath(m_Original, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy, overwrite: true);
        }
    }
}
