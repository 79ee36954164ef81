using Xunit.Abstractions;

[assembly: TestCollectionOrderer("Marrowick.Play.Tests.LongestFirst", "Marrowick.Play.Tests")]

namespace Marrowick.Play.Tests;

/// <summary>The class that takes longest begins first, else all wait for it in the end.</summary>
public sealed class LongestFirst : ITestCollectionOrderer
{
    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> collections) =>
        collections.OrderByDescending(static collection => collection.DisplayName.Contains(nameof(StopTests)));
}
