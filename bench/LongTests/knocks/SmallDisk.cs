/*
 * Mounts a tmpfs of 8 MB with the system's mount program and uses up its space with a ballast
 * file, which Clear deletes to free it again. CanBeMade tries a mount in a temporary folder.
 * Disposing unmounts but leaves the folder itself in place.
 */
using System.ComponentModel;
using System.Diagnostics;

namespace Marrowick.LongTests;

/// <summary>Small tmpfs that can be filled completely.</summary>
internal sealed class SmallDisk : IDisposable
{
    private const int Page = 4096;

    /// <exception cref="IOException">This process may not mount a tmpfs.</exception>
    public SmallDisk(string folder)
    {
        Folder = Directory.CreateDirectory(folder).FullName;
        if (!Call("mount", "-t", "tmpfs", "-o", "size=8m", "marrowick", Folder))
            throw new IOException($"No tmpfs can be mounted on {Folder}.");
    }

    public string Folder { get; }

    private string Ballast => Path.Combine(Folder, "ballast");

    public static bool CanBeMade()
    {
        var folder = Directory.CreateTempSubdirectory("marrowick-");
        try
        {
            new SmallDisk(folder.FullName).Dispose();
            return true;
        }
        catch (Exception fault) when (fault is IOException or Win32Exception)
        {
            // The constructor throws the first kind if mount fails, and Process.Start the second
            // if the program cannot be started.
            return false;
        }
        finally
        {
            folder.Delete();
        }
    }

    public void Dispose() => Call("umount", "--lazy", Folder);

    public void Fill(int pagesLeft = 0)
    {
        // Appending lets a later call add to the ballast that is there, and without a buffer each
        // page goes to the disk at once.
        using var file = new FileStream(Ballast, FileMode.Append, FileAccess.Write, FileShare.None, bufferSize: 0);
        var page = new byte[Page];
        try
        {
            // Only an exception ends this loop. If space is still free, it had another cause and
            // reaches the caller.
            while (true)
                file.Write(page);
        }
        catch (IOException) when (new DriveInfo(Folder).AvailableFreeSpace == 0)
        {
            // Shortening the ballast gives whole pages back: with pagesLeft 2, 8192 bytes become
            // free.
            file.SetLength(file.Length - pagesLeft * Page);
        }
    }

    public void Clear() => File.Delete(Ballast);

    private static bool Call(string program, params string[] arguments)
    {
        using var process = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardError = true })!;
        process.WaitForExit();
        return process.ExitCode == 0;
    }
}
