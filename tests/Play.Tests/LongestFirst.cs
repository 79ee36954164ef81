using Xunit.Abstractions;

[assembly: TestCollectionOrderer("Marrowick.Play.Tests.LongestFirst", "Marrowick.Play.Tests")]

namespace Marrowick.Play.Tests;

/// <summary>Starts the slowest class first, so that all threads finish at about the same time.</summary>
public sealed class LongestFirst : ITestCollectionOrderer
{
    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> collections) =>
        collections.OrderByDescending(static collection => collection.DisplayName.Contains(nameof(StopTests)));
}
