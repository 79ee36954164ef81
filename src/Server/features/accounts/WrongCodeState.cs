namespace Marrowick.Server;

/// <summary>The wrong codes of late.</summary>
[Saved("wrongCodes")]
internal sealed class WrongCodeState
{
    public List<Try> Tries { get; set; } = [];

    /// <param name="Who">The hash of the device or player.</param>
    /// <param name="At">Unix milliseconds.</param>
    internal sealed record Try(string Who, long At, CodeKind Kind = CodeKind.Town);
}
