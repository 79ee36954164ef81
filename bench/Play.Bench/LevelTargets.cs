namespace Marrowick.Play.Bench;

/// <param name="Goals">One for each star.</param>
/// <param name="Par">Result of an average player.</param>
internal sealed record LevelTargets(int[] Goals, int Par);
