namespace Marrowick.Desktop;

/// <summary>Command line switches that change the server's behaviour.</summary>
public record StartOptions
{
    public const string Usage = "[--player NAME|LEVEL] [--trial NAME[=VALUE]] [--developer] [--diagnostics]";

    /// <summary>Name of the prepared player who starts from the beginning.</summary>
    public const string NewPlayer = "new";

    /// <summary>Name of a prepared player such as "diner", or the level to be played next, such as "1-2-5".</summary>
    public string? Player { get; init; }

    /// <summary>Written "NAME" or "NAME=VALUE".</summary>
    public string? Trial { get; init; }

    public bool IsDeveloper { get; init; }

    /// <summary>Lets test programs on this machine connect to a developer's game.</summary>
    public bool HasDiagnostics { get; init; }

    /// <summary>False marks all tutorials as completed.</summary>
    public bool HasTutorials { get; init; } = true;

    /// <summary>True for the player's own game and save.</summary>
    public bool IsOrdinary => this is { Player: null, Trial: null, IsDeveloper: false };

    /// <summary>Reads the switches at the start of the arguments.</summary>
    public static (StartOptions Options, string[] Others) Read(string[] arguments)
    {
        for (var options = new StartOptions(); ;)
        {
            switch (arguments)
            {
                case ["--player", var player, .. var rest]:
                    (options, arguments) = (options with { Player = player }, rest);
                    break;
                case ["--trial", var trial, .. var rest]:
                    (options, arguments) = (options with { Trial = trial }, rest);
                    break;
                case ["--developer", .. var rest]:
                    (options, arguments) = (options with { IsDeveloper = true }, rest);
                    break;
                case ["--diagnostics", .. var rest]:
                    (options, arguments) = (options with { IsDeveloper = true, HasDiagnostics = true }, rest);
                    break;
                default:
                    return (options, arguments);
            }
        }
    }
}
