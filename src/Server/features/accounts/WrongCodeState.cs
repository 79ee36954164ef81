namespace Marrowick.Server;

/// <summary>Recent wrong codes.</summary>
[Saved("wrongCodes")]
internal sealed class WrongCodeState
{
    public List<Try> Tries { get; set; } = [];

    /// <param name="Who">Hash of the device or player.</param>
    /// <param name="At">Unix milliseconds.</param>
    internal sealed record Try(string Who, long At, CodeKind Kind = CodeKind.Town);
}
