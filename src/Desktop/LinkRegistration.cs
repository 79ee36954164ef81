using System.ComponentModel;
using System.Diagnostics;
using Marrowick.Game;

namespace Marrowick.Desktop;

/// <summary>Finds links among the arguments, and lets a desktop learn that the game opens them.</summary>
internal static class LinkRegistration
{
    private const string EntryName = "marrowick.desktop";

    /// <summary>By which this game can be found again, wherever it is started from.</summary>
    private static readonly string[] s_Variables = ["DOTNET_ROOT", "MARROWICK_FOLDER"];

    private static IReadOnlyList<string> Schemes => DeepLinkManager.kValidDeepLinkUrlSchemes;

    /// <summary>Takes the first link out of the arguments.</summary>
    public static (string? Link, string[] Others) Split(string[] arguments)
    {
        var place = Array.FindIndex(arguments, argument =>
            Schemes.Any(scheme => argument.StartsWith($"{scheme}://", StringComparison.Ordinal)));
        return place < 0 ? (null, arguments) : (arguments[place], [.. arguments[..place], .. arguments[(place + 1)..]]);
    }

    /// <summary>Lets the user's desktop open the game's links with this program.</summary>
    public static int Run()
    {
        if (!OperatingSystem.IsLinux())
        {
            Console.Error.WriteLine("Links can be registered on Linux only.");
            return 1;
        }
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
        Console.WriteLine(SetDefault()
            ? $"Links of the game now open it: {file}"
            : $"The game now offers to open its links: {file}. Without xdg-mime the desktop may ask before it does.");
        return 0;
    }

    private static string WriteEntry()
    {
        var program = Environment.ProcessPath!;
        List<string> command = [program];
        if (Path.GetFileNameWithoutExtension(program) == "dotnet")
            command.Add(Path.Combine(AppContext.BaseDirectory, "Marrowick.Desktop.dll"));
        var variables = from name in s_Variables
                        let value = Environment.GetEnvironmentVariable(name)
                        where !string.IsNullOrEmpty(value)
                        select $"{name}={value}";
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

    /// <summary>As an argument in a command of a desktop entry: quoted, and all of that once more as a text.</summary>
    private static string Quote(string argument)
    {
        var quoted = string.Concat(argument.Select(letter => letter switch
        {
            '"' or '`' or '$' or '\\' => $@"\{letter}",
            '%' => "%%",
            _ => letter.ToString(),
        }));
        return $"\"{quoted.Replace("\\", @"\\")}\"";
    }

    /// <summary>False when the desktop has no tool for it.</summary>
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
            return false;
        }
    }

    private static string TypeOf(string scheme) => $"x-scheme-handler/{scheme}";
}
