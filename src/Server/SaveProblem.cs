namespace Marrowick.Server;

/// <summary>Reasons why the save cannot be used.</summary>
public enum SaveProblem
{
    /// <summary>The disk is full or write-protected.</summary>
    FullDisk,

    /// <summary>Another program has locked the save, or the drive has no file locks, like some network drives.</summary>
    Locked,

    LongPath,

    NewerVersion,
}
