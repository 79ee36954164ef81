namespace Marrowick.Game;

/// <summary>What the heroine wears, as the server has noted it.</summary>
public sealed class AvatarStateResponse : BaseSuccessResponse
{
    public Avatar? AvatarState { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        AvatarState = parser.GetParsedObject("avatar", Avatar.Parse);
    }
}
