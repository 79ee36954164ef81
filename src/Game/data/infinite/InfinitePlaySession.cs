namespace Marrowick.Game;

/// <summary>State of endless mode with its next level. In answers, both are members of one object.</summary>
public sealed class InfinitePlaySession(InfiniteSession session, InfiniteLevelOverride levelOverride)
{
    public static readonly Func<DictParser, InfinitePlaySession> Parse =
        parser => new(InfiniteSession.Parse(parser), InfiniteLevelOverride.Parse(parser));

    public readonly InfiniteSession session = session;
    public readonly InfiniteLevelOverride levelOverride = levelOverride;

    public static InfinitePlaySession CreateDefault() => new(InfiniteSession.CreateDefault(), new());

    public override string ToString() => $"{session} {levelOverride}";
}
