using System.Reflection;
using System.Security.Cryptography;
using Marrowick.Protocol;
using Microsoft.Extensions.Logging.Abstractions;

namespace Marrowick.Server;

/// <summary>What a server runs on.</summary>
public sealed record ServerOptions
{
    /// <summary>Where it keeps its players. No other server may use it meanwhile.</summary>
    public required string Folder { get; init; }

    /// <summary>The configuration and the texts, as the build writes them.</summary>
    public string ContentFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "content", "server");

    /// <summary>Nothing else tells the server the time, least of all a call.</summary>
    public TimeProvider Time { get; init; } = TimeProvider.System;

    public string Salt { get; init; } = Signature.Salt;

    /// <summary>0 takes any that is free.</summary>
    public int Port { get; init; }

    /// <summary>Called from several threads.</summary>
    public ILogger Log { get; init; } = NullLogger.Instance;

    /// <summary>
    /// Makes the ids of players, sessions and plays, which nobody must be able to guess: 32 hexadecimal digits. A run
    /// that has to be like another one gets the same ids again, and with them the same guests.
    /// </summary>
    public Func<string> NewId { get; init; } = MakeId;

    /// <summary>
    /// What new players of this server have behind them: "new", "first", "diner", "pizzeria", "all", or a level such as
    /// "1-2-5", which they play next. Null for an ordinary game.
    /// </summary>
    public string? Player { get; init; }

    /// <summary>Other rules for a while: the name of a trial, or "NAME=VALUE". Null for the shipped ones.</summary>
    public string? Trial { get; init; }

    /// <summary>Without them, players count as having done them all.</summary>
    public bool HasTutorials { get; init; } = true;

    /// <summary>Gets ready for a login while the game still opens its window.</summary>
    public bool WarmsUp { get; init; }

    /// <summary>Allows the calls that only developers may use.</summary>
    public bool IsDeveloper { get; init; }

    /// <summary>Where features are looked for.</summary>
    internal Assembly[] FeatureAssemblies { get; init; } = [typeof(ServerOptions).Assembly];

    /// <summary>Runs features that name no order the other way round. It must make no difference.</summary>
    internal bool ReversesFeatures { get; init; }

    internal static string MakeId() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
}
