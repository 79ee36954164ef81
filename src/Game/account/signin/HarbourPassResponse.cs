namespace Marrowick.Game;

internal sealed class HarbourPassResponse : BaseSuccessResponse
{
    /// <summary>Proves for some minutes that the pass is the player's.</summary>
    public string Token { get; private set; } = "";

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Token = parser.GetString("token");
    }
}
