namespace Marrowick.Trials;

/// <summary>
/// One of the files that ship is damaged under the running game, which is then started anew. The player must be able to
/// play on or be told what is wrong; then he installs the game again.
/// </summary>
internal sealed class DamagedBundle(int seed) : Knock(seed)
{
    /// <summary>After so many messages he believes them.</summary>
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
        // In turn, so that a run meets as many as it can; and often the one that holds the game's own messages.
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
