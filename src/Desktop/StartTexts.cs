using Marrowick.Engine;

namespace Marrowick.Desktop;

/// <summary>
/// Texts of messages that appear when the game cannot start. They are part of the program, because the game's own texts
/// may be what is missing.
/// </summary>
internal static class StartTexts
{
    private const string Fallback = "en";

    /// <summary>Returns the exception's own message when there is no text for it.</summary>
    public static string Explain(MissingPlatformException lack, string language)
    {
        using var texts = Open(language) ?? Open(Fallback)!;
        var line = texts.ReadToEnd().Split('\n')
            .FirstOrDefault(line => line.StartsWith($"{lack.TextId}=", StringComparison.Ordinal));
        return line is null ? lack.Message : string.Format(line[(lack.TextId.Length + 1)..], lack.Subject);
    }

    private static StreamReader? Open(string language) =>
        typeof(StartTexts).Assembly.GetManifestResourceStream($"{language}.txt") is { } stream
            ? new StreamReader(stream)
            : null;
}
