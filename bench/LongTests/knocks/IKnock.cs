namespace Marrowick.LongTests;

/// <summary>A failure at one moment, after which the player must be able to go on.</summary>
internal interface IKnock : IDisposable
{
    /// <summary>What has happened so far.</summary>
    string Story { get; }

    /// <returns>Description of the error, or null.</returns>
    string? Try();
}
