namespace Marrowick.Game;

/// <summary>Outfit of the heroine, as stored by the server.</summary>
public sealed class AvatarStateResponse : BaseSuccessResponse
{
    public Avatar? AvatarState { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        AvatarState = parser.GetParsedObject("avatar", Avatar.Parse);
    }
}
