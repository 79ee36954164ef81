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

    /// <summary>A prepared player, or the level that a new player has reached.</summary>
    public string? Player { get; init; }

    /// <summary>"NAME" or "NAME=VALUE".</summary>
    public string? Trial { get; init; }

    public bool IsDeveloper { get; init; }

    /// <summary>Called from several threads.</summary>
    public ILogger Log { get; init; } = NullLogger.Instance;

    /// <summary>
    /// Makes the ids of players, sessions and plays, which nobody must be able to guess: 32 hexadecimal digits. A run
    /// that has to be like another one gets the same ids again, and with them the same guests.
    /// </summary>
    public Func<string> NewId { get; init; } = () => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
}
