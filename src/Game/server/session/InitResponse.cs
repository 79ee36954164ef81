namespace Marrowick.Game;

public sealed class InitResponse : BaseSuccessResponse
{
    /// <summary>There when the call was successful.</summary>
    public InitInfo InitInfo { get; private set; } = null!;

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        if (WasSuccessful)
            InitInfo = InitInfo.Parse(parser);
    }
}
