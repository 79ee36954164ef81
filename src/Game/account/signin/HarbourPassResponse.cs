namespace Marrowick.Game;

internal sealed class HarbourPassResponse : BaseSuccessResponse
{
    /// <summary>Proves for some minutes that the player owns the pass.</summary>
    public string Token { get; private set; } = "";

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Token = parser.GetString("token");
    }
}
