namespace Marrowick.Game;

/// <summary>A run of an event and how the player is doing in it: the server tells both as one.</summary>
public readonly record struct LTEventInstanceAndState(LTEventInstance instance, LTEventState state)
{
    public static readonly Func<DictParser, LTEventInstanceAndState> Parse =
        parser => new(LTEventInstance.Parse(parser), LTEventState.Parse(parser));
}
