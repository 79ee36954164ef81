/*
 * Split takes the game's link out of the command line before the switches are read. Run writes a
 * desktop entry into the user's applications folder that starts this same program with a link as
 * its last argument. WriteEntry builds its text and passes each part of the command through Quote;
 * then SetDefault asks xdg-mime to make the entry the handler. The entry has to be written first,
 * because SetDefault names it only by its file name. Split and the entry use the same list of
 * schemes, so the program recognises the links it registers for.
 */
using System.ComponentModel;
using System.Diagnostics;
using Marrowick.Game;

namespace Marrowick.Desktop;

/// <summary>
/// Handles links to the game: finds them among the arguments, and registers the program for them on the desktop.
/// </summary>
internal static class LinkRegistration
{
    private const string EntryName = "marrowick.desktop";

    /// <summary>Environment variables that the registered command must set again.</summary>
    private static readonly string[] s_Variables = ["DOTNET_ROOT", "MARROWICK_FOLDER"];

    private static IReadOnlyList<string> Schemes => DeepLinkManager.kValidDeepLinkUrlSchemes;

    /// <summary>Removes the first link from the arguments.</summary>
    public static (string? Link, string[] Others) Split(string[] arguments)
    {
        // The comparison is case-sensitive, and only the first match is taken out. With the
        // arguments a, link, b the place is 1 and a, b remain; a second link would stay among
        // them.
        var place = Array.FindIndex(arguments, argument =>
            Schemes.Any(scheme => argument.StartsWith($"{scheme}://", StringComparison.Ordinal)));
        return place < 0 ? (null, arguments) : (arguments[place], [.. arguments[..place], .. arguments[(place + 1)..]]);
    }

    /// <summary>Registers this program for the game's links on the user's desktop.</summary>
    public static int Run()
    {
        if (!OperatingSystem.IsLinux())
        {
            Console.Error.WriteLine("Links can be registered on Linux only.");
            return 1;
        }
        // Without DoNotVerify, a folder that does not exist yet would give an empty string, and
        // the entry would land in the current directory.
        var folder = Path.Combine(
            Environment.GetFolderPath(
                Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
            "applications");
        var file = Path.Combine(folder, EntryName);
        try
        {
            Directory.CreateDirectory(folder);
            File.WriteAllText(file, WriteEntry());
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine(fault.Message);
            return 1;
        }
        // The entry is already written here, so a failure of xdg-mime changes only the message and
        // not the exit code.
        Console.WriteLine(SetDefault()
            ? $"Links of the game now open it: {file}"
            : $"The game now offers to open its links: {file}. Without xdg-mime the desktop may ask before it does.");
        return 0;
    }

    private static string WriteEntry()
    {
        var program = Environment.ProcessPath!;
        List<string> command = [program];
        // Under the dotnet host the process path names just that host, so the program's own
        // library has to follow it.
        if (Path.GetFileNameWithoutExtension(program) == "dotnet")
            command.Add(Path.Combine(AppContext.BaseDirectory, "Marrowick.Desktop.dll"));
        var variables = from name in s_Variables
                        let value = Environment.GetEnvironmentVariable(name)
                        where !string.IsNullOrEmpty(value)
                        select $"{name}={value}";
        // The %u stays outside the quotes because the desktop replaces it with the link, while
        // Quote doubles percent signs in paths to keep them literal.
        return $"""
            [Desktop Entry]
            Type=Application
            Name=Marrowick
            Exec={string.Join(' ', variables.Prepend("env").Concat(command).Select(Quote))} %u
            Icon={Path.Combine(AppContext.BaseDirectory, "content", "icon.png").Replace("\\", @"\\")}
            NoDisplay=true
            MimeType={string.Concat(Schemes.Select(scheme => $"{TypeOf(scheme)};"))}

            """;
    }

    /// <summary>Quotes an argument for the command in a .desktop file, which needs two levels of escaping.</summary>
    private static string Quote(string argument)
    {
        var quoted = string.Concat(argument.Select(letter => letter switch
        {
            '"' or '`' or '$' or '\\' => $@"\{letter}",
            '%' => "%%",
            _ => letter.ToString(),
        }));
        // Second level: the file format reads two backslashes as one. A dollar sign thus ends up
        // behind two backslashes, and a single backslash becomes four.
        return $"\"{quoted.Replace("\\", @"\\")}\"";
    }

    /// <summary>Returns false when the desktop has no tool for it.</summary>
    private static bool SetDefault()
    {
        try
        {
            using var tool = Process.Start(
                new ProcessStartInfo("xdg-mime", ["default", EntryName, .. Schemes.Select(TypeOf)]));
            tool!.WaitForExit();
            return tool.ExitCode == 0;
        }
        catch (Win32Exception)
        {
            // Thrown when xdg-mime cannot be started, for example because it is not installed.
            return false;
        }
    }

    private static string TypeOf(string scheme) => $"x-scheme-handler/{scheme}";
}
