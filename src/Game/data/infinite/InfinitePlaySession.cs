namespace Marrowick.Game;

/// <summary>The endless run: both halves stand side by side in one object.</summary>
public sealed class InfinitePlaySession(InfiniteSession session, InfiniteLevelOverride levelOverride)
{
    public static readonly Func<DictParser, InfinitePlaySession> Parse =
        parser => new(InfiniteSession.Parse(parser), InfiniteLevelOverride.Parse(parser));

    public readonly InfiniteSession session = session;
    public readonly InfiniteLevelOverride levelOverride = levelOverride;

    public static InfinitePlaySession CreateDefault() => new(InfiniteSession.CreateDefault(), new());

    public override string ToString() => $"{session} {levelOverride}";
}
