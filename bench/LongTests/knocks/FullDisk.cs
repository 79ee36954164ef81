using Marrowick.Engine;

namespace Marrowick.LongTests;

/// <summary>
/// Fills the disk with the player's files, and clears it some time later. A new player's disk is full, or nearly,
/// before the first start.
/// </summary>
internal sealed class FullDisk(int seed) : Knock(seed)
{
    /// <summary>Approximately what a first start writes.</summary>
    private const int MostPagesLeft = 32;

    private SmallDisk m_Disk = null!;

    protected override bool MayLogErrors => true;

    public override void Dispose()
    {
        Close();
        m_Disk?.Dispose();
        base.Dispose();
    }

    protected override void Prepare()
    {
        m_Disk = new SmallDisk(Path.Combine(Root, "disk"));
        Options = Options with { Folders = Folders.In(m_Disk.Folder) };
    }

    protected override void Strike()
    {
        if (Moment.IsOnFirstDay)
            StartWithoutRoom();
        else
            RunOutOfRoom();
    }

    private void StartWithoutRoom()
    {
        var pages = Chance.Next(2) * Chance.Next(MostPagesLeft);
        Tell($"instead only {pages} pages are free before the first start");
        m_Disk.Fill(pages);
        var runs = RunsThrough(() => Launch()) && RunsThrough(() => Player.PlayFor(Chance.Next(150)));
        m_Disk.Clear();
        if (!runs)
            Launch();
    }

    private void RunOutOfRoom()
    {
        PlayInto(() => m_Disk.Fill());
        Player.PlayFor(Chance.Next(150));
        if (Chance.Next(2) == 0)
        {
            Tell("started anew meanwhile");
            // A report that neither the server nor the disk has accepted is lost when the program ends.
            Owed = Deal.Step.Confirmed;
            Close();
            m_Disk.Fill();
            Launch();
            Player.PlayFor(Chance.Next(20));
        }
        m_Disk.Clear();
    }
}
