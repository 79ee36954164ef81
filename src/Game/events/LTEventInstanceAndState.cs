namespace Marrowick.Game;

/// <summary>Run of an event with the player's progress, as the server sends them.</summary>
public readonly record struct LTEventInstanceAndState(LTEventInstance instance, LTEventState state)
{
    public static readonly Func<DictParser, LTEventInstanceAndState> Parse =
        parser => new(LTEventInstance.Parse(parser), LTEventState.Parse(parser));
}
