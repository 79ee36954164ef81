using Xunit.Abstractions;

[assembly: TestCollectionOrderer("Marrowick.Play.Tests.LongestFirst", "Marrowick.Play.Tests")]

namespace Marrowick.Play.Tests;

/// <summary>Starts the slowest classes first, so that all threads finish at about the same time.</summary>
public sealed class LongestFirst : ITestCollectionOrderer
{
    private static readonly Type[] s_Slowest =
    [
        typeof(StopTests), typeof(TutorialTests), typeof(OutroTests), typeof(RandomTapTests), typeof(ShiftTests),
        typeof(TownTests), typeof(ShiftEndTests),
    ];

    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> collections) =>
        collections.OrderBy(static collection => RankOf(collection.DisplayName));

    /// <param name="name">Ends with the name of the class.</param>
    private static int RankOf(string name)
    {
        var rank = Array.FindIndex(s_Slowest, type => name.EndsWith(type.FullName!, StringComparison.Ordinal));
        return rank < 0 ? s_Slowest.Length : rank;
    }
}
