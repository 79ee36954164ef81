namespace Marrowick.Engine.Tests;

/// <summary>Console redirected to a file on a full disk.</summary>
internal sealed class FullConsole : StringWriter
{
    public override void WriteLine(string? value) => throw new IOException("No space left on device");
}
