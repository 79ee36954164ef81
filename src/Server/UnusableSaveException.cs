namespace Marrowick.Server;

/// <summary>Thrown when the save cannot be used at all; a damaged save is restored from a copy instead.</summary>
/// <param name="path">Folder or file that the problem is about.</param>
public sealed class UnusableSaveException(SaveProblem problem, string path, Exception? cause = null)
    : Exception(Describe(problem, path), cause)
{
    public SaveProblem Problem => problem;

    public string Path => path;

    private static string Describe(SaveProblem problem, string path) => problem switch
    {
        SaveProblem.Locked => $"Another program has locked the saved game in {path}, or the drive cannot lock files.",
        SaveProblem.LongPath => $"The path of {path} is too long.",
        SaveProblem.NewerVersion => $"{path} was saved by a newer version of the game.",
        _ => $"The game cannot save in {path}: the disk is full or write-protected.",
    };
}
