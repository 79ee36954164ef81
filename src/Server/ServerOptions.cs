using System.Reflection;
using System.Security.Cryptography;
using Marrowick.Protocol;
using Microsoft.Extensions.Logging.Abstractions;

namespace Marrowick.Server;

/// <summary>Settings of a server.</summary>
public sealed record ServerOptions
{
    /// <summary>Folder of the save. Only one server may use it at a time.</summary>
    public required string Folder { get; init; }

    /// <summary>Folder with the configuration and texts that the content build writes.</summary>
    public string ContentFolder { get; init; } = Path.Combine(AppContext.BaseDirectory, "content", "server");

    /// <summary>The server's only clock.</summary>
    public TimeProvider Time { get; init; } = TimeProvider.System;

    public string Salt { get; init; } = Signature.Salt;

    /// <summary>0 picks a free port.</summary>
    public int Port { get; init; }

    /// <summary>Called from several threads.</summary>
    public ILogger Log { get; init; } = NullLogger.Instance;

    /// <summary>
    /// Creates ids of players, sessions and plays: 32 hexadecimal digits that cannot be guessed. For reproducible runs,
    /// pass a generator that repeats its ids; guests then repeat too.
    /// </summary>
    public Func<string> NewId { get; init; } = MakeId;

    /// <summary>
    /// Progress of new players: "new", "first", "diner", "pizzeria", "all", or the level to play next, such as "1-2-5".
    /// Null for an ordinary game.
    /// </summary>
    public string? Player { get; init; }

    /// <summary>Name of a trial, or "NAME=VALUE". Null for the shipped configuration.</summary>
    public string? Trial { get; init; }

    /// <summary>If false, all tutorials count as completed.</summary>
    public bool HasTutorials { get; init; } = true;

    /// <summary>Compiles the code of the first calls in the background while the game opens its window.</summary>
    public bool WarmsUp { get; init; }

    /// <summary>True for a server that only one game uses. Its player cannot invite friends or continue on another device.</summary>
    public bool HasOneGame { get; init; }

    /// <summary>Enables calls for developers.</summary>
    public bool IsDeveloper { get; init; }

    /// <summary>Assemblies that are searched for features.</summary>
    internal Assembly[] FeatureAssemblies { get; init; } = [typeof(ServerOptions).Assembly];

    /// <summary>Reverses the order of features that do not declare one, to test that it makes no difference.</summary>
    internal bool ReversesFeatures { get; init; }

    internal static string MakeId() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
}
