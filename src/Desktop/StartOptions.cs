namespace Marrowick.Desktop;

/// <summary>What a start asks of the server beyond the ordinary game.</summary>
public record StartOptions
{
    public const string Usage = "[--player NAME|LEVEL] [--trial NAME[=VALUE]] [--developer] [--diagnostics]";

    /// <summary>The prepared player who begins at the beginning.</summary>
    public const string NewPlayer = "new";

    /// <summary>A prepared player such as "diner", or the level that he plays next, such as "1-2-5".</summary>
    public string? Player { get; init; }

    /// <summary>"NAME" or "NAME=VALUE".</summary>
    public string? Trial { get; init; }

    public bool IsDeveloper { get; init; }

    /// <summary>Programs on this machine may test a developer's game from outside.</summary>
    public bool HasDiagnostics { get; init; }

    /// <summary>Without them, players count as having done them all.</summary>
    public bool HasTutorials { get; init; } = true;

    /// <summary>The player's own game, with his own save.</summary>
    public bool IsOrdinary => this is { Player: null, Trial: null, IsDeveloper: false };

    /// <summary>Takes the switches that stand first.</summary>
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
