using System.Diagnostics;
using Marrowick.Desktop;

namespace Marrowick.Trials;

/// <summary>The player's files lie on a small tmpfs, which is filled to its last byte and cleared again some time later.</summary>
internal sealed class FullDisk(int seed) : Knock(seed)
{
    private bool m_IsMounted;

    protected override bool MayLogErrors => true;

    private string Disk => Path.Combine(Root, "disk");

    private string Ballast => Path.Combine(Disk, "ballast");

    public override void Dispose()
    {
        Close();
        if (m_IsMounted)
            Call("umount", "--lazy", Disk);
        base.Dispose();
    }

    protected override void Prepare()
    {
        Directory.CreateDirectory(Disk);
        m_IsMounted = Call("mount", "-t", "tmpfs", "-o", "size=8m", "marrowick", Disk);
        if (!m_IsMounted)
            throw new StuckException("Not tried: this system lets nobody mount a tmpfs in a namespace of his own.");
        Options = Options with { Folders = FoldersIn(Disk) };
    }

    protected override void Strike()
    {
        PlayInto(Fill);
        Player.PlayFor(Chance.Next(150));
        if (Chance.Next(2) == 0)
        {
            Tell("started anew meanwhile");
            // A report that neither the server nor the disk could take ends with the program.
            Owed = Deal.Step.Confirmed;
            Close();
            Fill();
            Launch();
            Player.PlayFor(Chance.Next(20));
        }
        File.Delete(Ballast);
    }

    private static bool Call(string program, params string[] arguments)
    {
        using var process = Process.Start(program, arguments);
        process.WaitForExit();
        return process.ExitCode == 0;
    }

    private void Fill()
    {
        using var file = new FileStream(Ballast, FileMode.Append, FileAccess.Write, FileShare.None, bufferSize: 0);
        var page = new byte[4096];
        try
        {
            while (true)
                file.Write(page);
        }
        catch (IOException) when (new DriveInfo(Disk).AvailableFreeSpace == 0)
        {
            // That is what it was for.
        }
    }
}
